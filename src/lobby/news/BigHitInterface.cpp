#include "lobby/news/BigHitInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"
#include "engine/ui/Picture.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(BigHitInterface);
REGISTER_COMPONENT(MotherBigHitInterface);

namespace {

constexpr double firstBigHitPause = 2, longestBigHitPause = 300;

}  // namespace

void BigHitInterface::Describe(engine::Fields& fields) {
    fields("userImage", userImage)("dataText", dataText)("bigHitContainer", bigHitContainer);
    fields("houseAdObject", houseAdObject);
}

void BigHitInterface::OnEnable() {
    Listen(MotherAPI::onBigHitDownloaded, &BigHitInterface::OnBigHitRetrieved);
    Listen(UserAPI::onLogin, &BigHitInterface::CheckLogin);
    Listen(UserAPI::onLogout, &BigHitInterface::CheckLogin);
    Listen(Connection::onNetworkStateChange, &BigHitInterface::NetworkStateChange);
    if (const BigHitResponse* known = APIInterface::GetBigHit()) OnBigHitRetrieved(*known);
    CheckLogin();
}

void BigHitInterface::NetworkStateChange(bool isConnected) {
    if (isConnected) MotherAPI::RequestBigHit();
}

void BigHitInterface::OnBigHitRetrieved(const BigHitResponse& record) {
    if (record.imageURL != ActiveBigHitResponse.imageURL) bigHitTexture = {};
    ActiveBigHitResponse = record;
    for (const auto& label : dataText)
        engine::ForeignText::Show(*label, record.timeString + " | " + record.Username());
    CheckLogin();
    pause = firstBigHitPause;
    if (!bigHitTexture) DownloadImage();
}

void BigHitInterface::DownloadImage() {
    nextAttempt.Cancel();
    const std::string address = ActiveBigHitResponse.imageURL;
    MotherAPI::FetchPicture(address, [self = engine::Ref(this), address](const engine::PictureRef& picture) {
        if (self && address == self->ActiveBigHitResponse.imageURL) self->OnBigHitImageDownloaded(picture);
    });
}

void BigHitInterface::OnBigHitImageDownloaded(const engine::PictureRef& picture) {
    nextAttempt.Cancel();
    if (picture) {
        bigHitTexture = picture;
        for (const auto& image : userImage) image->SetPicture(picture);
        CheckLogin();
    } else if (Connection::IsConnected()) {
        nextAttempt = After(pause, [this] { DownloadImage(); });
        pause = std::min(2 * pause, longestBigHitPause);
    }
}

void BigHitInterface::CheckLogin() {
    const bool isShown = bigHitTexture && CanShowBigHit();
    bigHitContainer->SetActive(isShown);
    if (houseAdObject) houseAdObject->SetActive(!isShown);
}

bool BigHitInterface::CanShowBigHit() const { return APIInterface::GetUser().IsGoldOrSilver(); }

void MotherBigHitInterface::Hide(bool hide) {
    isHidden = hide;
    CheckLogin();
}

}  // namespace casino
