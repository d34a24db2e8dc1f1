#include "engine/play/ScreenCheck.h"

#include "engine/core/World.h"
#include "engine/play/Driver.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"

namespace engine {

namespace {

// Edges that meet, or nearly do, are no fault.
constexpr float slack = 2;
// Fainter things are on their way in or out, or a watermark.
constexpr float faintest = 0.25f;

// An object that shows, with what the objects around it do to it.
struct Piece {
    SceneObject* object = nullptr;
    Matrix toScreen;
    Rect area;
    Rect window;  // the screen, less what is clipped away
    float alpha = 1;
    int layer = 0;
    bool scrolls = false;
    bool moves = false;

    Rect Seen() const { return area.Intersection(window); }
    bool TakesTouches() const {
        const auto* touchable = object->Get<Touchable>();
        return object->blocksTouches || (touchable && touchable->IsActing());
    }
    bool HasBackground() const {
        const auto* picture = object->Get<Picture>();
        return (picture && picture->IsActing() && picture->GetPicture()) || object->Get<Shade>();
    }
};

// A piece's text, and where its letters are on the screen.
struct Writing {
    size_t piece;
    std::string text;
    Rect ink;
};

Rect WholeScreen() { return {0, 0, TheWorld().screenSize.x, TheWorld().screenSize.y}; }

// A screen that is narrower than a phone's is a tablet's, whose units are larger.
float SmallestText() { return smallestReadableText * (TheWorld().screenSize.x < 1280 ? 0.75f : 1); }

bool LiesWithin(const Rect& inner, const Rect& outer) {
    return inner.x >= outer.x - slack && inner.y >= outer.y - slack &&
           inner.Right() <= outer.Right() + slack && inner.Bottom() <= outer.Bottom() + slack;
}

bool Collide(const Rect& one, const Rect& other) {
    const Rect shared = one.Intersection(other);
    return shared.w > slack && shared.h > slack;
}

void Collect(SceneObject& object, Piece piece, std::vector<Piece>& pieces) {
    piece.alpha *= object.alpha;
    if (!object.IsActive() || piece.alpha < faintest) return;
    piece.object = &object;
    piece.toScreen = object.ToWorld();
    if (piece.toScreen.Determinant() == 0) return;
    piece.area = piece.toScreen.Bounds(object.Area());
    pieces.push_back(piece);
    if (object.clips) piece.window = piece.Seen();
    // Pages that a finger turns count as scrolling too.
    const auto* view = object.Get<ScrollView>();
    if (view ? view->MaxOffset() > slack
             : object.Get<TextField>() || (object.clips && object.Get<Touchable>()))
        piece.scrolls = true;
    for (const auto& child : object.Children()) Collect(*child, piece, pieces);
}

// All pieces that show, in the order of drawing.
std::vector<Piece> CollectPieces() {
    std::vector<SceneObject*> outermost;
    for (const auto& object : TheWorld().Outermost()) outermost.push_back(object.get());
    std::ranges::stable_sort(outermost, {}, &SceneObject::layer);
    std::vector<Piece> pieces;
    for (SceneObject* object : outermost)
        Collect(*object, {.window = WholeScreen(), .layer = object->layer}, pieces);
    return pieces;
}

class Inspection {
public:
    explicit Inspection(std::vector<Piece> all) : pieces(std::move(all)) {
        const auto isShade = [](const Piece& piece) {
            return piece.object->blocksTouches && LiesWithin(WholeScreen(), piece.Seen());
        };
        const auto shade = std::find_if(pieces.rbegin(), pieces.rend(), isShade);
        if (shade != pieces.rend()) pieces.erase(pieces.begin(), shade.base());
        std::erase_if(pieces, [](const Piece& piece) { return piece.moves && !piece.HasBackground(); });
        for (size_t index = 0; index < pieces.size(); ++index)
            if (!pieces[index].moves && pieces[index].TakesTouches()) covers.push_back(index);
    }

    std::vector<std::string> Faults() && {
        for (size_t index = 0; index < pieces.size(); ++index) {
            if (pieces[index].moves) continue;
            CheckButton(index);
            CheckText(index);
        }
        CheckOverlaps();
        return std::move(faults);
    }

private:
    void Report(const Piece& piece, const std::string& what) {
        faults.push_back(piece.object->Path() + " " + what);
    }

    void CheckButton(size_t index) {
        const Piece& piece = pieces[index];
        const auto* touchable = piece.object->Get<Touchable>();
        if (!touchable || !touchable->IsAlive() || piece.area.IsEmpty()) return;
        if (piece.object->Get<ScrollView>() || LiesWithin(WholeScreen(), piece.area)) return;
        if (!piece.scrolls && !LiesWithin(piece.area, piece.window)) {
            // A panel may wait outside the screen with all its buttons.
            const SceneObject* parent = piece.object->Parent();
            const bool isParked = piece.Seen().IsEmpty() && parent && VisibleArea(*parent).IsEmpty();
            if (!isParked)
                Report(piece, LiesWithin(piece.area, WholeScreen()) ? "is cut off" : "is off the screen");
            return;
        }
        for (auto cover = std::ranges::upper_bound(covers, index); cover != covers.end(); ++cover) {
            const Piece& over = pieces[*cover];
            if (!Collide(piece.Seen(), over.Seen()) || over.object->IsWithin(*piece.object)) continue;
            if (!piece.toScreen.IsUpright() || !over.toScreen.IsUpright()) continue;
            // As with texts, a panel of its own layer may hide it altogether; another button may not.
            if (over.layer == piece.layer && over.object->blocksTouches && over.HasBackground() &&
                LiesWithin(piece.area, over.area))
                return;
            const bool liesOnIt = LiesWithin(over.area, piece.area) && !LiesWithin(piece.area, over.area);
            if (!liesOnIt) return Report(piece, "is covered by " + over.object->Path());
        }
    }

    void CheckText(size_t index) {
        const Piece& piece = pieces[index];
        auto* label = piece.object->Get<Label>();
        if (!label || !label->IsActing() || label->GetColor().a == 0) return;
        const std::string text = PlainText(label->Text());
        if (text.find_first_not_of(' ') == std::string::npos) return;
        const Label::Letters letters = label->GetLetters();
        const Rect ink = piece.toScreen.Bounds(letters.ink), seen = ink.Intersection(piece.window);
        if (seen.IsEmpty()) return;
        const auto report = [&](const std::string& what) {
            Report(piece, fmt::format("\"{}\" {}", text, what));
        };

        // Panels of its own layer may lie over a text on purpose; a bar of another layer knows nothing of it.
        for (auto cover = std::ranges::upper_bound(covers, index); cover != covers.end(); ++cover) {
            const Piece& over = pieces[*cover];
            if (!over.HasBackground() || !Collide(seen, over.Seen())) continue;
            if (LiesWithin(seen, over.Seen())) return;
            if (over.layer != piece.layer) return report("is cut off by " + over.object->Path());
        }
        const Vec2 room = piece.object->Size();
        // The letters' area ends at the baseline; tails hang below it.
        const bool hasTails = text.find_first_of("gjpqy") != text.npos;
        const float tails = hasTails ? letters.size * piece.toScreen.Scale().y * 0.2f : 0;
        if (!piece.scrolls &&
            (!LiesWithin(ink, piece.window) || ink.Bottom() + tails > piece.window.Bottom() + 1))
            report("is cut off");
        else if ((room.x > 0 && letters.ink.w > room.x + slack) ||
                 (room.y > 0 && letters.ink.h > room.y + slack))
            report(fmt::format("does not fit: it takes {:.0f} x {:.0f} of {:.0f} x {:.0f}", letters.ink.w,
                               letters.ink.h, room.x, room.y));
        if (const float size = letters.size * piece.toScreen.Scale().y; size < SmallestText() - 0.05f)
            report(fmt::format("is too small: {:.1f}, the least is {}", size, SmallestText()));
        if (piece.toScreen.IsUpright()) writings.push_back({index, text, seen});
    }

    // Whether the upper text stands on a background of its own, as on a banner or a badge.
    bool AreParted(const Writing& lower, const Writing& upper) const {
        const Rect shared = lower.ink.Intersection(upper.ink);
        for (size_t index = lower.piece + 1; index <= upper.piece; ++index)
            if (LiesWithin(shared, pieces[index].Seen()) && pieces[index].HasBackground()) return true;
        return false;
    }

    void CheckOverlaps() {
        for (auto upper = writings.begin(); upper != writings.end(); ++upper)
            for (auto lower = writings.begin(); lower != upper; ++lower) {
                if (!Collide(lower->ink, upper->ink) || AreParted(*lower, *upper)) continue;
                const bool isItsShadow =
                    lower->text == upper->text &&
                    (lower->ink.Centre() - upper->ink.Centre()).Length() < upper->ink.h / 4;
                if (isItsShadow) continue;
                Report(pieces[upper->piece], fmt::format("\"{}\" overlaps {} \"{}\"", upper->text,
                                                         pieces[lower->piece].object->Path(), lower->text));
            }
    }

    std::vector<Piece> pieces;
    std::vector<size_t> covers;  // the pieces that take or block touches
    std::vector<Writing> writings;
    std::vector<std::string> faults;
};

}  // namespace

std::vector<std::string> CheckScreen(Driver& driver) {
    std::map<const SceneObject*, std::pair<Matrix, float>> before;
    for (const Piece& piece : CollectPieces()) before[piece.object] = {piece.toScreen, piece.alpha};
    driver.Frame();
    std::vector<Piece> pieces = CollectPieces();
    for (Piece& piece : pieces) {
        const auto found = before.find(piece.object);
        piece.moves = found == before.end() || found->second != std::pair(piece.toScreen, piece.alpha);
    }
    return Inspection(std::move(pieces)).Faults();
}

}  // namespace engine
