/*
 * Checks the camera's photo mode through its window: zoom, sideways movement, filters, hidden
 * layers and saved pictures. The base class spawns the character before the constructor opens the
 * window, so each test begins with the photo mode on. The tests press buttons or call the camera
 * directly, then compare the camera with the window. Several close the window with Back and let
 * time pass, to see what remains of the changes.
 */
using Ardo.Social;
using Ardo.Ui;
using static Ardo.World.PictureCameraDirection;

namespace Ardo.World;

public class PhotoTests : PlayerHost
{
    readonly PictureUI m_ui;

    public PhotoTests() => m_ui = (PictureUI)UIManager.Instance!.Open(eUI_TYPE.Picture)!;

    static PhotoFilter Look => Eye.PostProcess()!.Photo;

    [Fact]
    public void SliderButtonsAndWheelMoveTheViewTogether()
    {
        Step();
        // The slider maps distances from 1 to 12 m onto 0 to 1, so the zone's distance of 5 gives
        // (5 - 1) / 11. One press changes it by 0.25, which is 2.75 m.
        Assert.Equal(4 / 11f, m_ui.m_sliderCount.Value, 0.001);
        Click("minus");
        Assert.Equal(4 / 11f + 0.25f, m_ui.m_sliderCount.Value, 0.001);
        Assert.Equal(7.75f, Eye.FollowCameraBackDistance(), 0.001);
        // 7.75 + 2 * 2.75 would be 13.25, so the distance stops at 12.
        Click("minus", "minus");
        Assert.Equal(12, Eye.FollowCameraBackDistance());
        Eye.UpdateZoom(5.5f);
        Assert.Equal((6.5f, 0.5f), (Eye.FollowCameraBackDistance(), m_ui.m_sliderCount.Value));
        // Three presses from 0.5 would lead to -0.25. The slider ends at 0, which is 1 m and thus
        // nearer than the zone's own minimum of 3.
        Click("plus", "plus", "plus");
        Assert.Equal(1, Eye.FollowCameraBackDistance());
        UIManager.Instance!.Back(eUI_TYPE.Picture);
        Step();
        Assert.Equal(5, Eye.FollowCameraBackDistance());
        Spawn();
        Assert.Equal(5, Eye.FollowCameraBackDistance());
    }

    [Fact]
    public void TheViewMovesAsideUpToItsEndAndComesBack()
    {
        IFollowTarget view = Eye.CurFollowTargetCam!;
        // Counts only the calls that return false; the one that reports the end isn't included.
        int steps = 0;
        while (!PictureUI.onClickMoveDir(MoveCameraDir.MOVE_LEFT)) steps++;
        Assert.Equal((15, -3f), (steps, MathF.Round(view.GetRight(), 3)));
        Assert.False(PictureUI.onClickMoveDir(MoveCameraDir.MOVE_TOP));
        Eye.UpdateRotateY(3);
        Step();
        UIManager.Instance!.Back(eUI_TYPE.Picture);
        Pass(1);
        Assert.Equal((0f, 0.3f), (view.GetRight(), view.GetHeight()));
        Assert.Equal(0, Eye.Node.Angles.Y, 0.01);
    }

    /// <summary>With a wall behind the character the camera looks down steeply, but only until there is room again.</summary>
    [Fact]
    public void APictureBeforeAWallLeavesTheViewAsThePlayerHasTurnedIt()
    {
        Step();
        float before = Eye.Node.Forward.Y;
        // The wall reaches from z = -1.4 to z = -0.4, close behind the character at the origin.
        Wall(new(0, 2, -0.9f), new(20, 4, 1));
        Pass(1);
        Assert.InRange(Eye.Node.Forward.Y, -1, before - 0.3f);
        Eye.SetPicture();
        Eye.SetMoveCameraDirection(MoveCameraDir.END);
        // At z = 10 the wall is more than 10 m behind, further than the camera's distance of 5.
        Pc.p_Transform.Position = new(0, 0, 10);
        Pass(2);
        Assert.Equal(before, Eye.Node.Forward.Y, 0.01);
    }

    [Fact]
    public void EachLookBeginsWithAClearPicture()
    {
        Step();
        m_ui.m_FilterToggle[(int)FIlterControl.FILTER_TYPE.SEPIA].Value = true;
        Assert.Equal((0.675f, 1f), (Look.Glass.R, Look.Glass.A));
        // The second filter must take back the glass colour of the first: its alpha falls from 1
        // to 0.
        m_ui.m_FilterToggle[(int)FIlterControl.FILTER_TYPE.VIGNETTE_BAGIC].Value = true;
        Assert.Equal((0f, 0.7f), (Look.Glass.A, Look.Vignette.X));
        UIManager.Instance!.Back(eUI_TYPE.Picture);
        Step();
        Assert.False(Look.Enabled);
    }

    [Fact]
    public void WhoWasHiddenForThePictureIsSeenAfterwards()
    {
        // The photo mode hides names from the start.
        int before = Eye.MainCamera!.Mask;
        Click("others", "names");
        Assert.NotEqual(before, Eye.MainCamera.Mask);
        UIManager.Instance!.Back(eUI_TYPE.Picture);
        Step();
        // The mask was read when the names were already hidden, so their layer has to be added to
        // the expected value.
        Assert.Equal(before | Layers.Mask("ScreenUI"), Eye.MainCamera.Mask);
    }

    [Fact]
    public void PicturesOfOneSecondStandSideBySide()
    {
        string folder = Path.Combine(Device.DataFolder, "pictures");
        Texture picture = new(2, 2, new byte[16]);
        Assert.Equal("2024-05-01_12-00-00.jpg", Path.GetFileName(PhotoMenuUI.Write(picture, folder)));
        Assert.Equal("2024-05-01_12-00-00_2.jpg", Path.GetFileName(PhotoMenuUI.Write(picture, folder)));
        Assert.NotNull(Texture.Decode("photo", File.ReadAllBytes(Directory.GetFiles(folder)[0])));
        // A file now has the path that the folder would need, so saving fails and returns null.
        File.WriteAllText(folder + ".txt", "");
        Assert.Null(PhotoMenuUI.Write(picture, folder + ".txt"));
        Assert.Contains(TakeErrors(), error => error.Text.Contains("could not be saved", StringComparison.Ordinal));
    }

    /// <summary>
    /// Invokes the buttons' handlers directly and in order, with no frame between them. A name that
    /// isn't found below the window ends the test with an exception.
    /// </summary>
    void Click(params string[] buttons)
    {
        foreach (string name in buttons) EngineFunc.FindChildByName(name, m_ui.Node)!.Get<Button>()!.Clicked.Invoke();
    }
}
