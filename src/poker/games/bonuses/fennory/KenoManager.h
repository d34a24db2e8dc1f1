// Fennory's keno card: the marks, the balls of the round and what they have won. Its views show only this.
#pragma once

#include "poker/framework/kit/BusListener.h"
#include "poker/framework/kit/ForcedOutcome.h"
#include "poker/games/bonuses/fennory/KenoConfig.h"

namespace casino::poker {

class KenoManager : public BusListener {
public:
    static inline engine::Ref<KenoManager> instance;

    struct Ball {
        int number;
        bool isHit;
    };
    struct Win {
        int poker = 0, keno = 0;
    };

    // Raised after a change to anything below, to the bet or to the state of the round.
    static inline engine::Event<> OnChanged;
    // The first balls of the next round.
    ForcedOutcome<std::vector<int>> forcedBalls;

    const KenoConfig& Config() const { return config; }
    static int KenoBet();
    // When a deal is awaited and every hand has the maximum bet.
    static bool MayBetOnKeno();

    // Marks change only while a deal is awaited. They outlast the round, but not the pay table.
    const std::vector<int>& Marks() const { return marks; }
    int Marked() const { return static_cast<int>(marks.size()); }
    bool HasEnoughMarks() const { return Marked() >= KenoConfig::minimumSpots; }
    // Marks or unmarks a number; false where that is refused.
    bool SelectBall(int number);
    void QuickPick();
    void Erase();

    // The large board, on which marks are made.
    bool IsBoardOpen() const { return isBoardOpen; }
    void SetBoardOpen(bool isOpen);

    // The drawn balls, which stay on show until the next deal or bet.
    const std::vector<Ball>& Balls() const { return balls; }
    int Hits() const;
    // The line of the pays that the hits have reached; none once the marks are no longer those of the round.
    const PayTableEntry* Reached() const;
    const Win& GetWin() const { return win; }

    // Draws ten balls, one by one.
    engine::Routine DrawPart();
    // After the last ball: multiplies the hands' wins and adds the keno pay.
    void Pay();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    void FillBag();
    void ClearBoard();
    void OnBetChanged();
    void ShowWin();
    void OnMarksChanged();

    std::string payTable, hitClip, missClip, winClip;
    KenoConfig config;
    std::vector<int> marks, bag;
    std::vector<Ball> balls;
    Win win;
    int quickPick = KenoConfig::maximumSpots;
    bool isBoardOpen = false, areMarksPlayed = false;
};

}  // namespace casino::poker
