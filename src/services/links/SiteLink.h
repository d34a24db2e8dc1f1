// Makes the button beside it lead to a page of the operator's site. The player is asked first.
//
//     <SiteLink page="Stats"/>
//     <SiteLink path="privacy/ccpa/" namesPlayer="false"/>
#pragma once

#include "engine/core/Component.h"
#include "webclient/PublicConstants.h"

namespace casino {

class SiteLink : public engine::Component {
public:
    void Follow() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    PublicConstants::URLType page = PublicConstants::URLType::Lumora;
    std::string path;         // below the site's address, in place of a page
    bool namesPlayer = true;  // to the site
};

}  // namespace casino
