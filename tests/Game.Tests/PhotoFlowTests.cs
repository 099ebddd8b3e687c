/*
 * Opens the photo mode, changes filter, distance and position of the camera, takes a picture and
 * leaves again. The values read before the start are compared at the end, so they must be read
 * before the first press.
 */
using Ardo.Social;
using Ardo.Ui;
using Ardo.World;

namespace Ardo;

/// <summary>The photo mode changes the view only as long as it is open.</summary>
public sealed class PhotoFlowTests : WarriorPlayer
{
    /// <summary>
    /// Null while the window is closed, which the last wait uses to see that the mode has ended.
    /// </summary>
    static PictureUI? Photo => Shown<PictureUI>(eUI_TYPE.Picture);

    static CameraHandler Eye => CameraHandler.Instance!;

    [Fact]
    public void A_picture_is_taken_and_the_view_is_as_before()
    {
        Begin();
        (float distance, int seen, float right) = (Eye.FollowCameraBackDistance(), Eye.MainCamera!.Mask, Eye.MainCamera.Node.Position.X);
        // This button is recognised by the sprite on it, while those inside the window are found
        // by their names.
        Press("the camera", () => Ui.Node.GetAll<Button>(below: true)
            .Find(button => button.Node.ActiveInTree && button.Node.GetAll<Sprite>(below: true).Exists(sign => sign.SpriteName == "sign_camera")));
        Press("settings", () => In("settings"));
        Press("nobody else", () => In("others"));
        Press("grey", () => Photo?.m_FilterToggle[(int)FIlterControl.FILTER_TYPE.BLACK]);
        Press("farther", () => In("minus"));
        Await("it is farther", () => Eye.FollowCameraBackDistance() > distance + 1);

        // The camera moves as long as the button is held.
        Await("the arrow", () => In("right") is { } arrow && IsInReach(arrow));
        // Press would let go at once. Here the button goes down and stays down until the camera
        // has moved by more than half a unit.
        Devices.Mouse(Place(In("right")!), pressed: true);
        Await("it moves", () => Eye.MainCamera.Node.Position.X > right + 0.5f);
        Devices.Mouse(Place(In("right")!), pressed: false);
        Look("photo mode");

        // With a picture on display, the back key discards only the picture.
        Press("a picture", () => In("shot"));
        Await("the picture", () => Photo is { m_PhotoMenu: { Node.Active: true, m_uiScreenShot.Texture: not null } });
        Press("Escape");
        Await("no picture", () => Photo is { m_PhotoMenu: { Node.Active: false, m_uiScreenShot.Texture: null } });
        Press("back", () => In("back"));
        // Covers each thing changed above. Distance and position are floats and may differ by less
        // than 0.1.
        Await("the view is as before", () => Photo is null && Eye.MainCamera.Mask == seen && Eye.PostProcess() is { Photo.Grey: 0 }
            && MathF.Abs(Eye.FollowCameraBackDistance() - distance) < 0.1f && MathF.Abs(Eye.MainCamera.Node.Position.X - right) < 0.1f);
    }

    static Button? In(string name) => Photo?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == name && button.Node.ActiveInTree);
}
