// The list of winners beside ten boards. A board that has won gets the next row when its draw is over.
#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace casino::keno {

class BoardFace;

class OBTamberloKenoWintableBoard : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    virtual void SetRowData(engine::SceneObject& row, const BoardFace& winner);

private:
    void OnDrawComplete(const BoardFace& drawn);
    void OnClearLastGame();
    engine::SceneObject* GetInactiveRow() const;

    engine::Ref<engine::SceneObject> tableHeader, hint;  // the hint shows while the list is empty
    std::vector<engine::Ref<engine::SceneObject>> tableRows;
};

}  // namespace casino::keno
