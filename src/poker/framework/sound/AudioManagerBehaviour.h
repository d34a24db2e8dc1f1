// The sounds of a poker table. Games call the static operations, which do nothing in a scene without it, and
// derive from it for sounds of their own. A clip is named by the scene; one without a name is silent.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/sound/SoundMixer.h"
#include "foundation/Instance.h"
#include "poker/cards/HandResultType.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class AudioManagerBehaviour : public BusListener {
public:
    static inline engine::Ref<AudioManagerBehaviour> instance;

    static void StopAll();
    // A level from 0 to 3. It applies to every sound, a game's own included, and stays in force in the lobby.
    static void SetVolume(int iVol);
    static constexpr int usualVolume = 2;  // of those who never chose one

    static void PlayButtonClick() { PlayOnce(&AudioManagerBehaviour::sound_press); }
    static void PlayCardClick() { PlayOnce(&AudioManagerBehaviour::CardClickSound); }
    static void PlayMissSound() { PlayOnce(&AudioManagerBehaviour::MissSound); }
    static void PlayBetMaxSound() { PlayOnce(&AudioManagerBehaviour::BetMaxSound); }
    static void PlayEmptyHand();
    static void PlayDealCardSound(int handNum = 0);
    // i is the hand's index where the sounds count up, else 0.
    static void PlayWinSound(int i);
    static void PlayDealWinSound();
    static bool IsDealWinSoundPlaying();
    static void PlayRoyalFlushSound();
    static void SkipRoyalFlushSound();
    static void PlayCreditsRollupSound(float RollupDuration);
    static void SkipRollUpSound();
    static float GetRollUpSoundLength();

    // Plays the clip once, along with whatever else is playing.
    engine::Voice PlayClip(std::string_view clip) const;
    void PlayClip(std::string clip, float fDelay);
    bool PlayingRollup() const { return bRollingUp; }

    // For games in which the sound of a win depends on its result, not on the number of its hand.
    bool useEvalWinSounds = false;
    virtual void PlayEvalWinSound(HandResultType result);
    virtual void PlayEvalNoWinSound();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override { StopAllInternal(); }

    virtual void StopAllInternal();
    virtual void SetActualVolume(int level);
    // The volume for a level that does not exist.
    virtual float GetFallbackVolume() const { return 0.3f; }
    virtual void OnVolumeChanged() {}
    virtual void PlayDealCardSoundOverride(int hand);
    virtual void PlayWinSoundInternal(int i);
    // Whether the deal has won a bonus, which has a sound of its own.
    virtual bool IsBonusDealt() const { return false; }

    // Reads the clips now, so that no card waits for a file.
    void Preload(const std::vector<std::string>& clips);
    // Plays the clip in place of the one that this voice played last.
    void PlayOn(engine::Voice& voice, std::string_view clip) const;
    // An entry that the list does not have is silent.
    void PlayEntry(const std::vector<std::string>& clips, int index) const;

    std::string sound_press = "button", CardClickSound = "card-hold", DealCardSound = "card-deal";
    std::string BetMaxSound = "bet-max", MissSound = "hand-miss", evalNoWinSound = "hand-miss";
    std::string DealWinSound = "deal-win", DealWinSoundBonus = "deal-win-bonus";
    std::string RollupSound = "roll-up", RollUpEndSound = "roll-up-end-small",
                RoyalFlushSound = "royal-flush";
    // The clips of winning hands by their index; entry 9 is that of an empty hand.
    std::vector<std::string> Trans = Numbered("hand-", 0, 9);
    // Played by others, but loaded here: long clips would hold up a frame.
    std::vector<std::string> featureClips;
    bool UseBonusSounds = false;
    bool bSkipDealSoundsIfFastestSpeed = true;
    float currentVolume = 1;

    static std::vector<std::string> Numbered(const std::string& name, int first, int last);

private:
    static void PlayOnce(std::string AudioManagerBehaviour::*clip);
    engine::Routine PlayRollup(float seconds);

    engine::Voice rollUpVoice, royalVoice, dealWinVoice, evalVoice;
    engine::RunningRoutine rollingUp;
    bool bRollingUp = false;
    std::vector<engine::ClipPtr> loaded;
};

}  // namespace casino::poker
