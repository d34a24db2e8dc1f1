#include "lobby/news/HeroesInterface.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "foundation/ports/LobbyForms.h"
#include "foundation/widgets/ScrollSnapRect.h"
#include "lobby/games/GameLoader.h"
#include "services/links/OpenURLHandler.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

REGISTER_COMPONENT(HeroesInterface);

namespace {

// The service's banner at this place leads guests somewhere too; the others ask them to join.
constexpr size_t heroForAnyone = 2;

}  // namespace

void HeroesInterface::Describe(engine::Fields& fields) {
    fields("heroImages", heroImages)("selectedGraphics", selectedGraphics);
    fields("anonHeroes", anonHeroes)("memberHeroes", memberHeroes);
    fields("heroesScrollManager", heroesScrollManager);
}

void HeroesInterface::OnEnable() {
    Listen(UserAPI::onLogin, &HeroesInterface::OnLogin);
    Listen(UserAPI::onLogout, &HeroesInterface::SetLocalHeroes);
    Listen(MotherAPI::onHeroesDownloaded, &HeroesInterface::HeroesRetrieved);
    for (size_t index = 0; index < heroImages.size(); ++index)
        Listen(heroImages[index]->Need<engine::Button>().OnClick, [this, index] { HeroClicked(index); });
    SetLocalHeroes();
    if (const HeroesResponse* known = Persistence::Heroes()) HeroesRetrieved(known->heroes);
}

void HeroesInterface::OnLogin() {
    if (showsLocalHeroes && APIInterface::IsUserLoggedIn()) ShowSlots();
    if (heroesRequested.IsWaiting()) return;
    heroesRequested = After(NetworkRequest::timeoutSeconds, [] {});
    MotherAPI::RequestHeroes();
}

void HeroesInterface::SetLocalHeroes() {
    heroesRequested.Cancel();
    herosData.clear();
    ShowSlots();
}

// Every refresh of the player's record brings the banners again: those that are the same stay as they are.
void HeroesInterface::HeroesRetrieved(const std::vector<HeroData>& heroes) {
    heroesRequested.Cancel();
    if (!APIInterface::HasAccount()) return;
    const size_t count = std::min(heroes.size(), heroImages.size());
    bool hasChanged = count != herosData.size();
    herosData.resize(count);
    for (size_t index = 0; index < count; ++index) {
        Hero& hero = herosData[index];
        if (hero.data.imageURL != heroes[index].imageURL) {
            hero.picture = {};
            hasChanged = true;
        }
        hero.data = heroes[index];
        if (!hero.picture && !hero.data.imageURL.empty()) DownloadHeroImage(index);
    }
    if (hasChanged) ShowSlots();
}

void HeroesInterface::DownloadHeroImage(size_t index) {
    const std::string address = herosData[index].data.imageURL;
    MotherAPI::FetchPicture(address, [self = engine::Ref(this), address, index](const auto& picture) {
        if (!self || index >= self->herosData.size()) return;
        Hero& hero = self->herosData[index];
        if (hero.data.imageURL != address) return;
        if (!picture) return engine::log::Info("Hero image download failed.");
        if (hero.picture == picture) return;
        hero.picture = picture;
        self->ShowSlots();
    });
}

void HeroesInterface::ShowSlots() {
    showsLocalHeroes = std::ranges::none_of(herosData, [](const Hero& hero) { return !!hero.picture; });
    const auto& builtIn = APIInterface::IsUserLoggedIn() ? memberHeroes : anonHeroes;
    for (size_t index = 0; index < heroImages.size(); ++index) {
        engine::PictureRef picture;
        if (showsLocalHeroes && index < builtIn.size())
            picture = engine::ThePictures().Get(builtIn[index]);
        else if (index < herosData.size())
            picture = herosData[index].picture;
        heroImages[index]->Object().SetActive(!!picture);
        heroImages[index]->SetPicture(picture);
        selectedGraphics[index]->SetActive(!!picture);
    }
    heroesScrollManager->Reset();
}

void HeroesInterface::HeroClicked(size_t index) const {
    if (!APIInterface::IsUserLoggedIn() && (showsLocalHeroes || index != heroForAnyone))
        return LobbyForms::instance->OpenLoginInterface(LobbyForms::LoginInterfaceType::SignUp);
    if (showsLocalHeroes) return;
    const std::string& action = herosData[index].data.actionURL;
    if (action == "[defaultgame]")
        GameLoader::LoadFreeGame();
    else if (!action.empty() && !action.starts_with('['))
        OpenURLHandler::AttemptOpenURL(action, false, false, false);
}

}  // namespace casino
