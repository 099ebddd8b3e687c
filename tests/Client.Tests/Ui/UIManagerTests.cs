/*
 * Runs the window manager against the patched game content and changes ScreenSize to see how open
 * and hidden windows follow. A short Pass after each change gives the windows time to lay
 * themselves out again. Two further tests cover the refresh callbacks and the drawing order of
 * labels in the world.
 */
using Ardo.Items;

namespace Ardo.Ui;

/// <summary>Windows on top of each other, and on screens of different sizes.</summary>
public sealed class UIManagerTests : GameHost
{
    public UIManagerTests()
        : base(patched: true)
    {
    }

    static UIManager Ui => UIManager.Instance!;

    [Fact]
    public void WindowsKeepTheirPlacesOnEveryScreen()
    {
        Ui.SetMenuCommonUI(eUI_TYPE.Skill, "Skills", []);
        MenuCommonFormUI frame = Ui.Get<MenuCommonFormUI>(eUI_TYPE.MenuCommonForm)!;
        foreach (Vector2 size in (ReadOnlySpan<Vector2>)[new(1280, 720), new(1920, 1080), new(1024, 768), new(2560, 1080)])
        {
            ScreenSize = size;
            Pass(0.1f);
            Vector2 corner = Canvas.Size / 2;
            // Positions count from the middle of the canvas, so the close button must stay 46 from
            // the right edge and 36 below the top. The back button mirrors it on the left.
            Assert.InRange(Vector3.Distance(new(corner.X - 46, corner.Y - 36, 0), frame.m_btnClose.Node.LocalPosition), 0, 1);
            Assert.InRange(Vector3.Distance(new(46 - corner.X, corner.Y - 36, 0), frame.m_btnBack.Node.LocalPosition), 0, 1);
        }
    }

    [Fact]
    public void AHiddenWindowFindsItsPlacesWhenItIsShown()
    {
        MsgBoxUI box = MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.OneButton, "t", "d"))!;
        Step();
        Ui.Hide(eUI_TYPE.MsgBox, true);
        // The size changes while the box is hidden, so it has to catch up when it is shown.
        ScreenSize = new(1600, 720);
        Pass(0.1f);
        Ui.Hide(eUI_TYPE.MsgBox, false);
        Pass(0.1f);
        Sprite dim = box.Node.GetBelow<Sprite>()!;
        // The dimming sprite reaches 20 beyond the screen on each side: 1600 + 40 and 720 + 40.
        Assert.Equal((1640, 760), (dim.Width, dim.Height));
    }

    [Fact]
    public void AnotherScreenCanCloseTheMenusAndBuildTheWindowsAnew()
    {
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.OneButton, "t", "d"));
        Pass(0.1f);
        // With an unchanged screen the call leaves the box open. It closes after the size has
        // changed.
        Ui.EditoAnchorReset();
        Assert.True(Ui.IsOpenUI(eUI_TYPE.MsgBox));
        ScreenSize = new(1600, 720);
        Ui.EditoAnchorReset();
        Pass(0.5f);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.MsgBox));
    }

    [Fact]
    public void WhatWaitsForARefreshRunsOnce()
    {
        int runs = 0;
        Ui.onUIForceRefresh += () => runs++;
        Ui.CheckForceRefresh();
        // The first call has used up the handler, so this one finds nothing to run.
        Ui.CheckForceRefresh();
        Assert.Equal(1, runs);
    }

    [Fact]
    public void TheNearestLabelOfTheWorldIsDrawnLast()
    {
        UICustomLabel[] labels = [.. new[] { 10, 30, 20 }.Select(distance => new Node("label") { Position = new(0, 0, distance) }.Add<UICustomLabel>())];
        CameraHandlerPosition = default;
        Step();
        // Depths count up from 50, starting with the farthest label: 30 gets 50, 20 gets 51 and 10
        // gets 52. Once the middle one is gone, the numbers close up.
        Assert.Equal([52, 50, 51], labels.Select(label => label.Depth));
        labels[2].Node.Destroy(now: true);
        Step();
        Assert.Equal([51, 50], labels.Take(2).Select(label => label.Depth));
    }

    static Vector3 CameraHandlerPosition { set => World.CameraHandler.Instance!.MainCamera!.Node.Position = value; }
}
