#include "ingame/bigwin/BigWinInterface.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/sound/SoundMixer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "ingame/InGameUIManager.h"
#include "ingame/bigwin/CaptureScreenshot.h"
#include "services/links/SocialManager.h"
#include "webclient/Persistence.h"

namespace casino {

REGISTER_COMPONENT(BigWinInterface);

namespace {

engine::Tween PopUp(engine::SceneObject& object, float seconds) {
    return engine::ScaleTo(object, 1, seconds).Ease(engine::Ease::OutBack);
}

}  // namespace

void BigWinInterface::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("previewTransform", previewTransform)("previewImage", previewImage);
    fields("bigWinTransform", bigWinTransform)("shareButton", shareButton);
}

void BigWinInterface::OnEnable() {
    DialogPanel::OnEnable();
    Listen(shareButton->OnClick, &BigWinInterface::OnShareClicked);
}

void BigWinInterface::PhotographTable(double revealTime) {
    if (!CaptureScreenshot::instance) return;
    photographing = Start(Capture(revealTime));
}

engine::Routine BigWinInterface::Capture(double revealTime) {
    if (revealTime > 0) {
        // A bet would clear the table. The touches come back even if the game closes and ends this routine.
        Object().blocksTouches = true;
        After(revealTime, [this] { Object().blocksTouches = false; });
        co_await engine::Seconds(revealTime);
    }
    co_await CaptureScreenshot::instance->CaptureScreen();
}

engine::Routine BigWinInterface::ShowBigWin(BigWinInfo win) {
    if (!CaptureScreenshot::instance) co_return;
    if (win.isPhotographed)
        co_await photographing.Ended();
    else
        co_await Capture(win.revealTime);
    if (!InGameUIManager::instance) co_return;
    ShowLastCapture();
    win.base64Screenshot = CaptureScreenshot::instance->capturedBase64String;
    InGameUIManager::instance->PostBigHit(win);
}

bool BigWinInterface::HasCapture() const {
    return CaptureScreenshot::instance && CaptureScreenshot::instance->Screenshot;
}

void BigWinInterface::ShowLastCapture() {
    if (HasCapture()) ShowExistingBigHit(CaptureScreenshot::instance->Screenshot);
}

void BigWinInterface::ShowExistingBigHit(engine::PictureRef picture) {
    Close();
    previewImage->SetPicture(std::move(picture));
    for (engine::SceneObject* part :
         {bigWinTransform.Get(), previewTransform.Get(), &shareButton->Object(), &closeButton->Object()}) {
        engine::StopTweens(*part);
        part->scale = {0, 0};
    }
    engine::StopTweens(*trackedPanel);
    // Until it shows, the player can go on playing at the table below it.
    trackedPanel->alpha = 0;
    trackedPanel->isInteractable = false;
    Open();
    celebration = Start(Celebrate());
}

engine::Routine BigWinInterface::Celebrate() {
    using engine::Seconds;
    co_await Seconds(0.5);
    engine::FadeTo(*trackedPanel, 1, 0.25f);
    co_await Seconds(0.25);
    engine::TheSounds().Play("level-up");
    PopUp(*bigWinTransform, 0.5f);
    co_await Seconds(0.5);
    PopUp(shareButton->Object(), 0.375f);
    PopUp(closeButton->Object(), 0.375f).Delay(0.125f);
    co_await Seconds(0.375);
    engine::ScaleTo(*bigWinTransform, 0, 0.25f).Ease(engine::Ease::InBack);
    co_await Seconds(0.25);
    PopUp(*previewTransform, 0.375f);
    co_await Seconds(0.25);
    trackedPanel->isInteractable = true;
}

void BigWinInterface::Dismiss() {
    if (trackedPanel->isInteractable) Close();
}

void BigWinInterface::Close() {
    celebration.Stop();
    DialogPanel::Close();
}

void BigWinInterface::OnShareClicked() {
    // While this picture is still being posted, the stored addresses belong to an earlier one.
    const BigHitValidationResponse* kept =
        Persistence::UserBigHit().empty() ? Persistence::BigHitValidation() : nullptr;
    trackedPanel->isInteractable = false;
    SocialManager::ShareFacebook(kept ? kept->shareUrl : "", kept ? kept->url : "",
                                 [self = engine::Ref(this)](SocialManager::ResultType) {
                                     if (self) self->Close();
                                 });
}

}  // namespace casino
