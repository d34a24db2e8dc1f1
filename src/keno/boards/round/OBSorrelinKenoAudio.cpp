#include "keno/boards/round/OBSorrelinKenoAudio.h"

#include "engine/core/Fields.h"
#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoAudio);

void OBSorrelinKenoAudio::Describe(engine::Fields& fields) {
    KenoAudio::Describe(fields);
    fields("boardWinClip", boardWinClip)("boardWinClips", boardWinClips);
    fields("boardWinAltClips", boardWinAltClips);
}

void OBSorrelinKenoAudio::OnStart() {
    KenoAudio::OnStart();
    Preload({boardWinClip});
    Preload(boardWinClips);
    Preload(boardWinAltClips);
}

void OBSorrelinKenoAudio::OnBeginDrawAnimation() {
    if (!OBSorrelinKenoDrawAnimation::IsSkippingAnimations()) StartMachine();
}

engine::Voice OBSorrelinKenoAudio::PlayBoardWin() {
    const auto* audio = Instance<OBSorrelinKenoAudio>();
    return audio ? PlaySoundOnce(audio->boardWinClip) : engine::Voice();
}

void OBSorrelinKenoAudio::PlayBoardWinClip(int index) {
    if (const auto* audio = Instance<OBSorrelinKenoAudio>()) PlayFromList(audio->boardWinClips, index);
}

void OBSorrelinKenoAudio::PlayBoardWinAltClip(int index) {
    if (const auto* audio = Instance<OBSorrelinKenoAudio>()) PlayFromList(audio->boardWinAltClips, index);
}

void OBSorrelinKenoAudio::PlayFromList(const std::vector<std::string>& clips, int index) {
    if (!clips.empty()) PlaySoundOnce(clips[std::min(static_cast<size_t>(index), clips.size() - 1)]);
}

}  // namespace casino::keno
