// A prize wheel that visits the table: it comes in, waits for the player where it has a prompt, turns, shows
// what it has stopped on, and leaves. Its scene is `poker/wheel`.
//
//     wheel->SetAward("+500");
//     LockWhile(*this, wheel->Visit(segment));
//
// A game with something to do in between awaits the steps one by one.
#pragma once

#include "engine/ui/Label.h"
#include "poker/features/wheel/PrizeWheel.h"
#include "poker/features/wheel/SpinPrompt.h"

namespace casino::poker {

class SpinWheel : public PrizeWheel {
public:
    engine::Routine Visit(int segment);

    virtual engine::Routine ComeIn();
    // Returns at once if the wheel has no prompt.
    engine::Routine AwaitPlayer();
    // Turns in the direction that the player has asked for.
    virtual engine::Routine Spin(int segment);
    // Lights the segment and the award, which stay until the wheel has left.
    virtual engine::Routine ShowPrize();
    virtual engine::Routine Leave();

    // What stands on a segment, and on the plate that shows when it has stopped; no plate without a text.
    void SetText(int segment, std::string_view text) { labels.at(segment)->SetText(text); }
    void SetAward(std::string_view text) { awardText->SetText(text); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnStart() override;

    engine::Ref<engine::SceneObject> stand;  // all that comes and goes; the scene puts it where it is played
    engine::Ref<engine::SceneObject> backdrop, winLight, award;
    engine::Ref<SpinPrompt> spinPrompt;
    Turn turn{.ease = engine::Ease::OutQuad};  // a turn of 0 seconds lasts as long as the spin sound
    float inDuration = 0.8f, waitDuration = 2, outDuration = 0.7f;

private:
    void SendAway();
    void MoveStand(bool comesIn, float seconds, engine::Ease ease);

    std::vector<engine::Ref<engine::Label>> labels;
    std::vector<std::string> texts;
    engine::Ref<engine::Label> awardText;
    // Between two visits: how far from its place it is, how large, and whether it is seen there.
    engine::Vec2 awayBy{0, -640}, playedAt;
    float awayScale = 1;
    bool staysInView = false;
    std::string appearSound, spinSound, stopSound, leaveSound;
    std::vector<engine::ClipPtr> loaded;
};

}  // namespace casino::poker
