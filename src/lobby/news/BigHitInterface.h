// The big hit that the site features, for gold and silver members: a picture of somebody's screen, with the
// time and their name. It is not part of the objects that it shows and hides.
#pragma once

#include "engine/core/Component.h"
#include "webclient/records/LobbyRecords.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace casino {

class BigHitInterface : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    virtual bool CanShowBigHit() const;
    void CheckLogin();

private:
    void NetworkStateChange(bool isConnected);
    void OnBigHitRetrieved(const BigHitResponse& record);
    void DownloadImage();
    void OnBigHitImageDownloaded(const engine::PictureRef& picture);

    // One of each for every size in which it shows.
    std::vector<engine::Ref<engine::Picture>> userImage;
    std::vector<engine::Ref<engine::Label>> dataText;
    engine::Ref<engine::SceneObject> bigHitContainer;
    engine::Ref<engine::SceneObject> houseAdObject;  // takes its place while it is hidden; can be missing

    BigHitResponse ActiveBigHitResponse;
    engine::PictureRef bigHitTexture;
    engine::DelayedCall nextAttempt;
    double pause = 0;  // before the next attempt
};

// The big hit in a tablet's advert area, which can hide it.
class MotherBigHitInterface : public BigHitInterface {
public:
    void Hide(bool hide);

protected:
    bool CanShowBigHit() const override { return BigHitInterface::CanShowBigHit() && !isHidden; }

private:
    bool isHidden = false;
};

}  // namespace casino
