// What one frame is made of, in the order of drawing. It is compared with the frame before, and only the
// parts of the screen in which the two differ are drawn again.
#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "engine/draw/Bitmap.h"

namespace engine {

class DrawList {
public:
    // Pixels must not change while a list holds them: they are told apart by their address.
    using Source = std::shared_ptr<const Bitmap>;

    // Begins the next frame.
    void Begin();
    void Fill(const PixelArea& area, Color color);
    // Like Bitmap::Draw and Bitmap::DrawTransformed.
    void Draw(const Source& source, const PixelArea& part, int x, int y, const PixelArea& clip, Color tint);
    void DrawTransformed(const Source& source, const PixelArea& part, const Matrix& matrix,
                         const PixelArea& clip, Color tint, std::optional<Pie> pie = {});

    // Brings the screen up to date, and says where it has changed. The frame must cover all of it.
    std::span<const PixelArea> Compose(Bitmap& screen);
    // The next Compose draws everything.
    void Invalidate() { shownTiles.clear(); }

private:
    enum class Kind : uint8_t { Fill, Copy, Transform };
    struct Command {
        Kind kind;
        PixelArea area;  // all that it can touch
        Color color;
        Source source{};
        PixelArea part{};
        Matrix matrix{};
        std::optional<Pie> pie{};

        uint64_t Hash() const;
        void Run(Bitmap& screen, const PixelArea& clip) const;
    };

    void FindChanges(const PixelArea& screen);

    std::vector<Command> commands;
    std::vector<Command> shown;               // keeps the addresses of its sources from being used again
    std::vector<uint64_t> tiles, shownTiles;  // for each square of the screen, a hash of what touches it
    PixelArea shownScreen;
    std::vector<PixelArea> changes;
};

}  // namespace engine
