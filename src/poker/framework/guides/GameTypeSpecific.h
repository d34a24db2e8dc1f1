// A picture and a text, each with another version for when deuces are wild.
#pragma once

#include "poker/framework/kit/BusListener.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

bool AreDeucesWild(const Paytable& paytable);

// Chooses the picture beside it, even if it appears after the pay table was set.
class GameTypeSpecificImage : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnPaytableSet(const Paytable& paytable);

    std::string standardContent, deucesContent;
};

// Writes the label beside it in the same way.
class GameTypeSpecificText : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnPaytableSet(const Paytable& paytable);

    std::string content, deucesContent;
};

}  // namespace casino::poker
