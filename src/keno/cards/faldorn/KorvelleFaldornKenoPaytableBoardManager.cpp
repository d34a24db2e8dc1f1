#include "keno/cards/faldorn/KorvelleFaldornKenoPaytableBoardManager.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "keno/core/KenoGame.h"
#include "keno/features/EggField.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleFaldornKenoPaytableBoardManager);

void KorvelleFaldornKenoPaytableBoardManager::Describe(engine::Fields& fields) {
    KorvelleKenoPaytableBoardManager::Describe(fields);
    fields("eggChips", eggChips);
}

void KorvelleFaldornKenoPaytableBoardManager::OnEnable() {
    KorvelleKenoPaytableBoardManager::OnEnable();
    // The next round's first egg comes in the same frame, and springs in only where there was none.
    Listen(KenoGame::OnClearLastGame, &KorvelleFaldornKenoPaytableBoardManager::RefreshOverview);
}

void KorvelleFaldornKenoPaytableBoardManager::RefreshField(CardField& field,
                                                           const KorvelleKenoCard& anyCard) {
    const auto& card = dynamic_cast<const KorvelleFaldornKenoCard&>(anyCard);
    KorvelleKenoPaytableBoardManager::RefreshField(field, card);
    field.ShowMultiplier(card.GetEggs().Multiplier(), card);
    RefreshEggs(card);
}

void KorvelleFaldornKenoPaytableBoardManager::RefreshEggs(const KorvelleFaldornKenoCard& card) {
    constexpr engine::Color wholeColor{0, 0, 255}, hatchedColor{255, 0, 0};
    const std::vector<EggField::Egg>& eggs = card.GetEggs().Eggs();
    for (size_t index = 0; index < EggField::maxEggs; ++index) {
        engine::SceneObject& chip =
            *eggChips.at(static_cast<size_t>(card.GetIndex() * EggField::maxEggs) + index);
        auto& picture = chip.Need<engine::Picture>();
        auto& number = chip.Need<engine::Label>();
        const std::string_view look = index >= eggs.size()    ? ""
                                      : eggs[index].isHatched ? "korvellefaldorn/chip-hatched"
                                                              : "korvellefaldorn/chip";
        if (!look.empty() && look != picture.Name()) engine::Punch(chip, 0.7f, 0.5f);
        picture.SetName(look);
        chip.SetActive(!look.empty());
        if (look.empty()) continue;
        number.SetText(std::to_string(eggs[index].number));
        number.SetColor(eggs[index].isHatched ? hatchedColor : wholeColor);
    }
}

}  // namespace casino::keno
