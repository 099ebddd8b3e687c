/*
 * Checks where the camera stands, where it looks and what it shows. A test changes the character,
 * the zone, the walls or the player's input, lets simulated time pass and reads Eye, EyePlace, Yaw
 * or Lens. The camera moves a little in each frame, so the expected values are mostly ranges, and
 * the time that passes before an assertion is part of what is tested. Wall takes the centre and
 * the size of a box.
 */
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Options;
using ardo_define;
using unit_meta;

namespace Ardo.World;

/// <summary>The camera behind the player's character, which looks along the z axis.</summary>
public class CameraTests : PlayerHost
{
    /// <summary>
    /// In degrees around the vertical axis: 0 looks along z and 90 along x.
    /// </summary>
    static float Yaw => Eye.Node.Angles.Y;

    static float Lens => Eye.MainCamera!.FieldOfView;

    [Fact]
    public void StandsBehindTheCharacterAsTheZoneWants()
    {
        Assert.Equal(0, Yaw, 0.01);
        Assert.Equal(5, Eye.FollowCameraBackDistance());
        Assert.Equal((42, 200), (Lens, Eye.MainCamera!.Far));
        Assert.Equal((3, 12), (Eye.MinDistance, Eye.MaxDistance));
        // A little less than the 5 m of the back distance, because the camera also stands higher
        // and looks down.
        Assert.InRange(EyePlace.Z, -5, -4.8);
        Assert.InRange(EyePlace.Y, 1.5, 3);
        // Clears this one bit and keeps the other options; the view then ends at 100 instead of
        // 200.
        GraphicsQualityOption.Instance.ChangeOption(GraphicsQualityOption.Instance.Option & ~GraphicsQualityOption.SET_FAR);
        Assert.Equal(100, Eye.MainCamera.Far);
    }

    /// <summary>
    /// Both rates share the same expected angles, so a turn that is counted per frame instead of
    /// per second fails at one of them.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void TurnsAlikeAtEveryFrameRate(int rate)
    {
        // The character runs to the right for a second. Then the player turns the camera and flicks it back.
        Pc.LookAt(Vector3.UnitX, atOnce: true);
        Pc.p_UnitAgent.MoveAlong(Vector3.UnitX, 5);
        Frames(rate, 1);
        Assert.InRange(Yaw, 34, 37);
        Pc.p_UnitAgent.MoveStop();
        Step(1f / rate);
        float before = Yaw;
        Eye.Lock();
        for (int i = 0; i < rate; i++)
        {
            // The value is a speed, not an angle: 0.5 for one second turns by 60 degrees, whether
            // in 30 calls or in 144.
            Eye.UpdateRotateY(0.5f);
            Step(1f / rate);
        }
        Eye.EndRotate();
        Assert.Equal(before + 60, Yaw, 0.5);
        Eye.TurnBackTarget();
        Frames(rate, 0.2f);
        // The way back takes time: it is unfinished after 0.2 s and done after 0.6 s.
        Assert.NotEqual(90, Yaw, 1);
        Frames(rate, 0.4f);
        Assert.Equal(90, Yaw, 0.1);
    }

    /// <summary>A controller's stick doesn't hold the camera as a mouse button does, so nothing is released when the player stops turning.</summary>
    [Fact]
    public void FollowsAgainAfterAStickHasEndedItsTurn()
    {
        Pc.LookAt(Vector3.UnitX, atOnce: true);
        Eye.TurnBackTarget();
        Pass(0.1f);
        // Interrupts the turn back, without Lock before it or EndRotate after it. The camera must
        // follow the runner again all the same.
        Eye.UpdateRotateY(0.1f);
        float before = Yaw;
        Pc.p_UnitAgent.MoveAlong(Vector3.UnitX, 5);
        Pass(1);
        Assert.InRange(Yaw, before + 10, 90);
    }

    /// <summary>
    /// At 180 the character runs straight at the camera. 25 degrees beside that still doesn't turn
    /// the camera, but 40 degrees do.
    /// </summary>
    [Theory]
    [InlineData(180, 0)]
    [InlineData(155, 0)]
    [InlineData(140, 10)]
    public void WhoRunsAtTheCameraDoesNotTurnIt(float yaw, float turned)
    {
        Pc.LookAt(yaw);
        Pc.p_UnitAgent.MoveAlong(Pc.p_Transform.Forward, 5);
        Pass(0.5f);
        Assert.True(turned == 0 ? Yaw == 0 : Yaw > turned, $"It turned to {Yaw}");
    }

    [Fact]
    public void NothingStandsBetweenCameraAndCharacter()
    {
        Wall(new(0, 2, -3.5f), new(20, 4, 1));
        Pass(0.5f);
        // The wall is 1 m thick around -3.5, so its front is at -3.
        Assert.Equal(-3, EyePlace.Z, 0.1);
        // A wall beside the character, while the camera looks over its shoulder.
        Wall(new(1, 2, 0), new(1, 4, 20));
        // Asks for 2 m to the right, but the wall begins at 0.5, so the camera has to stop before
        // it.
        Eye.CurFollowTargetCam!.SetRight(2);
        Pass(1);
        Assert.InRange(EyePlace.X, 0, 0.4);
    }

    [Fact]
    public void NeitherAPostNorTheCharacterIsSeenFromWithin()
    {
        // A post so thin that it fits between the collision rays, at the camera's near plane.
        Vector3 lens = EyePlace + Eye.Node.Forward * Eye.MainCamera!.Near;
        Wall(lens, new(0.1f, 4, 0.3f));
        Pass(0.5f);
        // The near plane, not just the camera's centre, must have moved forward past the post.
        Assert.True((EyePlace + Eye.Node.Forward * Eye.MainCamera.Near).Z > lens.Z + 0.1f);
        Assert.True(SeesCharacter());
        // The front of this wall is at -0.4, which leaves so little room that the character is no
        // longer drawn. From z = 2 there are 2.4 m, and it shows again.
        Wall(new(0, 2, -0.9f), new(20, 4, 1));
        Step();
        Assert.False(SeesCharacter());
        Pc.p_Transform.Position = new(0, 0, 2);
        Pass(0.5f);
        Assert.True(SeesCharacter());

        static bool SeesCharacter() => (Eye.MainCamera!.Mask & Layers.Mask("player")) != 0;
    }

    /// <summary>In a corner the camera has no room and stands inside the wall. The near plane then cuts away the wall, but not the character's head.</summary>
    [Fact]
    public void WhoHasHisBackToACornerStaysWhole()
    {
        Wall(new(0, 2, -0.9f), new(20, 4, 1));
        // A ceiling from 2.1 m upwards, so the camera can't escape over the character either.
        Wall(new(0, 2.6f, 0), new(20, 1, 20));
        Pass(1);
        // Measured along the view and not in a straight line, because the near plane cuts at a
        // depth.
        float head = Vector3.Dot(Pc.p_Transform.Position + (Vector3.UnitY * 1.5f) - EyePlace, Eye.Node.Forward);
        Assert.InRange(head, 1.5f, 2.5f);
        Assert.InRange(Eye.MainCamera!.Near, 1, head - 0.5f);
    }

    /// <summary>
    /// If a wall behind the character leaves no room, the camera usually rises and looks down on the character. In the colosseum it stays low, or the player
    /// would lose sight of the opponent.
    /// </summary>
    [Theory]
    [InlineData(AreaType_e.Field, -1, -0.65)]
    [InlineData(AreaType_e.Colosseum, -0.6, 0.2)]
    public void CameraStaysFlatBeforeAWallInTheColosseum(AreaType_e area, double steepest, double flattest)
    {
        DataManager.Instance.Access<Data.World>().ZoneMetaData!.Type = area;
        Wall(new(0, 2, -0.9f), new(20, 4, 1));
        Pass(1);
        // Forward.Y is the sine of the slope: -0.65 looks down by about 41 degrees, 0.2 looks up
        // by about 12.
        Assert.InRange(Eye.Node.Forward.Y, steepest, flattest);
    }

    [Fact]
    public void ComesNearerBeforeAWallCoversTheView()
    {
        // The wall covers x from 0.6 to 4.6, so it comes between camera and character as the
        // character runs to the right.
        Wall(new(2.6f, 2, -3), new(4, 4, 1));
        Pc.LookAt(Vector3.UnitX, atOnce: true);
        Pc.p_UnitAgent.MoveAlong(Vector3.UnitX, 5);
        float last = Distance(), largest = 0;
        for (int i = 0; i < 40; i++)
        {
            Step(1 / 60f);
            largest = Math.Max(largest, last - Distance());
            last = Distance();
        }
        Assert.InRange(last, 1, 3);
        // The camera comes from about 5 m to less than 3 m. No single frame may take more than 0.9
        // m of that, or the picture would jump.
        Assert.InRange(largest, 0.1, 0.9);

        float Distance() => Vector3.Distance(EyePlace, Pc.p_Transform.Position + Vector3.UnitY * 1.5f);
    }

    /// <summary>The camera of a boss's entrance turns around the boss. This wall stands only at the end of its way.</summary>
    [Fact]
    public void AnEntranceIsFilmedFromOneDistanceInFrontOfTheWalls()
    {
        // The nearest corner is at (2.9, 7.8), about 8.32 m from the character, so a camera within
        // 8.3 m stays in front of it.
        Wall(new(3.4f, 2, 8.3f), new(1, 4, 1));
        CutSceneHandler.Show("bundle/cutscene/entrance", Pc);
        Node lens = Pc.Node.GetBelow<CutSceneHandler>()!.m_camera!.Node;
        for (int i = 0; i < 3; i++)
        {
            // The height is set to 0 so that only the distance on the ground counts. Three
            // readings, a second apart, catch a change on the way.
            Assert.InRange(Vector3.Distance(lens.Position with { Y = 0 }, Pc.p_Transform.Position), 7.8f, 8.3f);
            Pass(1);
        }
    }

    /// <summary>The player's character may stand right in front of that camera.</summary>
    [Fact]
    public void AnEntranceShowsTheBossButNotThePlayer()
    {
        const int BOSS = 300;
        MetaTable.Instance.With(new unit_data { Meta_id = BOSS, UnitType = UnitType_e.Monster, Height = 3, Radius = 1 });
        UnitController boss = Come(8, BOSS);
        CutSceneHandler.Show("bundle/cutscene/entrance", boss);
        Camera lens = boss.Node.GetBelow<CutSceneHandler>(inactive: true)!.m_camera!;
        Assert.Equal((true, false), (Shows(boss), Shows(Pc)));

        // The shift binds more tightly than the &, so this tests the bit of the unit's layer. Boss
        // and player must therefore be on different layers.
        bool Shows(UnitController unit) => (lens.Mask & 1 << unit.Node.Layer) != 0;
    }

    /// <summary>
    /// From the initial 5 m, 4 nearer would be 1 and stops at the minimum of 3; 9 farther would be
    /// 14 and stops at the maximum of 12.
    /// </summary>
    [Theory]
    [InlineData(4, 3)]
    [InlineData(-9, 12)]
    [InlineData(-1, 6)]
    public void ZoomKeepsToTheZonesLimits(float nearer, float distance)
    {
        Eye.UpdateZoom(nearer);
        Assert.Equal(distance, Eye.FollowCameraBackDistance());
    }

    [Fact]
    public void ZoomIsRememberedForZonesOfTheSameKind()
    {
        Eye.UpdateZoom(-1); // zooms to 6 m, a third of the way from the minimum (3 m) to the maximum (12 m); in the town (4 to 16 m) a third is 8 m
        World.SetZoneMetaData(TOWN);
        Spawn();
        Assert.Equal(8, Eye.FollowCameraBackDistance(), 0.001);
        // Minimum and maximum are now both 4. A share of such a range would be a division by zero,
        // and the remembered zoom must survive that.
        World.ZoneMetaData!.CamInfo.Cam_distance_max = 4;
        Spawn();
        Eye.UpdateZoom(1);
        Spawn();
        Assert.Equal(5, Eye.FollowCameraBackDistance());
    }

    [Fact]
    public void KeepsToAFoeUnlessThePlayerWantsNone()
    {
        Node foe = new("foe") { Position = new(10, 0, 0) };
        Eye.SetLockOnTarget(foe, rotateX: false, isProlouge: false);
        Assert.True(Eye.IsUnitLockOnState);
        Pass(3);
        // The foe is at 90 degrees. The camera has turned most of the way but needn't look
        // straight at it.
        Assert.InRange(Yaw, 50, 90);
        Eye.CurFollowTargetCam!.SetUserDisableLockOnTarget(true);
        Eye.SetLockOnTarget(foe, rotateX: false, isProlouge: false);
        Assert.False(Eye.IsUnitLockOnState);
        float yaw = Yaw;
        // A camera that still followed the foe would turn to the other side now, so the angle must
        // be exactly the same as before.
        foe.Position = new(-10, 0, 0);
        Pass(1);
        Assert.Equal(yaw, Yaw);
        // The player's choice has to outlast a new spawn.
        Spawn();
        Assert.True(Eye.CurFollowTargetCam.GetUserDisableLockOnTarget());
    }

    [Fact]
    public void AnotherViewTakesOverWithoutAJump()
    {
        Vector3 last = EyePlace;
        Eye.Receive_Guide(new() { Camera_mode = 1 });
        Eye.SetCameraMode(E_CAMERA_MODE.FollowTargetBackView); // ignored, since the guide's camera change still runs
        for (int i = 0; i < 44; i++)
        {
            Step();
            // Comparing neighbouring frames finds a jump at the beginning, in the middle or at the
            // end of the change.
            Assert.True(Vector3.Distance(last, EyePlace) < 0.2f, $"A jump from {last} to {EyePlace}");
            last = EyePlace;
        }
        Assert.Equal(E_CAMERA_MODE.FollowTargetShoulderView, Eye.GetCameraMode());
        Assert.Equal((50, 2.6f), (Lens, Eye.FollowCameraBackDistance()));
        Eye.SetCameraMode(E_CAMERA_MODE.FollowTargetBackView);
        Pass(1.2f);
        Assert.Equal((42, 5f), (Lens, Eye.FollowCameraBackDistance()));
        // With a target the guide locks the camera onto that unit, and the mode stays the back
        // view in spite of Camera_mode.
        Eye.Receive_Guide(new() { Camera_mode = 1, Target_camera_instant_id = OWN_ID });
        Assert.Equal((true, E_CAMERA_MODE.FollowTargetBackView), (Eye.IsZoneLockOnState, Eye.GetCameraMode()));
    }

    [Fact]
    public void EffectsPassAndLeaveThePictureAsItWas()
    {
        int kicks = 0;
        Quaternion last = Eye.CamObj!.LocalRotation;
        Eye.Shake(1, 0.35f, 0.02f);
        for (int i = 0; i < 12; i++)
        {
            // Compared before the frame passes, so a kick that Shake gives at once is counted too.
            if (Eye.CamObj.LocalRotation != last) kicks++;
            last = Eye.CamObj.LocalRotation;
            Step(1 / 30f);
        }
        Assert.Equal((8, true), (kicks, last.IsIdentity)); // seven shakes, then the rest position

        Eye.AttackZoom(0.1f, 0.2f, -10, 0.1f, attachBoneCamera: true);
        Pass(0.15f);
        // A negative zoom widens the lens: 42 + 10 = 52.
        Assert.Equal(52, Lens, 0.01);
        // Begins while the first zoom still runs. The lens must return to the zone's 42, not to
        // the 52 that it has at this moment.
        Eye.AttackZoom(0.1f, 0.2f, 10, 0.1f, attachBoneCamera: false);
        Pass(0.5f);
        Assert.Equal(42, Lens, 0.01);

        Eye.Blur(0.3f, 0.5f);
        Pass(0.35f);
        Assert.True(Eye.PostProcess()!.RadialBlur is { Enabled: true, Amount: > 0.29f });
        Pass(0.8f);
        Assert.True(Eye.PostProcess()!.RadialBlur is { Enabled: false, Amount: 0, Center.X: 0.5f });

        Eye.WhiteOut(0.2f, 0.2f, 0.1f);
        Pass(0.25f);
        Assert.Equal(1, Eye.PostProcess()!.BrightnessContrast.Brightness);
        // The three times add up to 0.5 s and 0.65 s have passed, so the effect must have switched
        // itself off.
        Pass(0.4f);
        Assert.True(Eye.PostProcess()!.BrightnessContrast is { Enabled: false, Brightness: 0 });

        Eye.ScreenRipple();
        Assert.True(Eye.CamObj.Get<ScreenRipple>()!.Enabled);
        Pass(1.1f);
        Assert.False(Eye.CamObj.Get<ScreenRipple>()!.Enabled);
    }

    [Fact]
    public void WatchesATalkFromAFreePlaceAndComesBack()
    {
        Node npc = new("npc") { Position = new(0, 0, 3) };
        List<string> calls = [];
        // Without a camera move no talk state begins, yet both callbacks are still called, so a
        // caller that waits for them goes on.
        Eye.BeginNpcTalk(npc, () => calls.Add("in"), () => calls.Add("out"), bCameraMove: false, bHideUI: false);
        Assert.False(Eye.IsNpcTalkState);
        Eye.BeginNpcTalk(npc, () => calls.Add("there"), () => calls.Add("back"), bCameraMove: true, bHideUI: true);
        // The player's turning is ignored during the talk.
        Eye.UpdateRotateY(1);
        Assert.Equal(0, Yaw);
        // The flight takes about a second: "there" is missing after 0.9 s and has come after 1.1
        // s.
        Pass(0.9f);
        Assert.Equal(["in", "out"], calls);
        Pass(0.2f);
        Assert.Equal(["in", "out", "there"], calls);
        Vector3 first = EyePlace;
        Assert.InRange(Vector3.Distance(first, npc.Position), 1, 3);
        // The character moves far away during the talk, so the camera must come back to its place
        // behind the character and not to where it left.
        Pc.p_Transform.Position = new(30, 0, 0);
        Eye.EndNpcTalk();
        Pass(1.1f);
        Assert.Equal("back", calls[^1]);
        Assert.Equal((Vector3.Zero, false), (Eye.CamObj!.LocalPosition, Eye.IsNpcTalkState));

        // In a dialogue with an open window the camera shows the whole NPC in the middle of the screen.
        Pc.p_Transform.Position = default;
        Step();
        Eye.BeginNpcTalk(npc, null, null, bCameraMove: true, bHideUI: false);
        Pass(1.1f);
        Assert.InRange(Vector3.Distance(EyePlace, npc.Position), 3, 6);
        // The dot product of two unit vectors is 1 if they point the same way; 0.999 allows about
        // 2.6 degrees.
        Assert.InRange(Vector3.Dot(Eye.CamObj.Forward, SpaceMath.Normalize(npc.Position + (Vector3.UnitY * 0.9f) - EyePlace)), 0.999f, 1.001f);
        Eye.EndNpcTalk();
        Pass(1.1f);

        // If a wall stands at the camera's new position, the camera takes another position. If all positions are blocked, it doesn't move.
        Wall(first, Vector3.One);
        // The same request as in the first talk, which would lead to the place that is now
        // blocked.
        Eye.BeginNpcTalk(npc, null, null, bCameraMove: true, bHideUI: true);
        Pass(1.1f);
        Assert.True(Vector3.Distance(first, EyePlace) > 1);
        Eye.EndNpcTalk();
        Pass(1.1f);
        Wall(npc.Position, new(8, 8, 8));
        Eye.BeginNpcTalk(npc, () => calls.Add("near"), () => calls.Add("end"), bCameraMove: true, bHideUI: false);
        // The callback comes at once, with no time passing. The talk has begun although the camera
        // stays, so EndNpcTalk is still needed.
        Assert.Equal(("near", Vector3.Zero, true), (calls[^1], Eye.CamObj.LocalPosition, Eye.IsNpcTalkState));
        Eye.EndNpcTalk();
        Pass(1.1f);
        Assert.Equal(("end", false), (calls[^1], Eye.IsNpcTalkState));
    }

    [Fact]
    public void DistancesAreDrawnOnlyWhileTheLensOrWaterAsks()
    {
        int passes = 0;
        GraphicsQualityOption.Instance.ChangeOption((long)GraphicsQualityOption.EGraphicsOptionPreset.QUALITY_HIGHEST);
        Eye.DeferredCamera!.PreCull.Add(_ => passes++);
        Assert.False(Draws());
        // At 2 m the lens blurs the background and needs the distances; back at 5 m that ends, and
        // water is the reason to draw them.
        Eye.CurFollowTargetCam!.SetBackDistance(2);
        Assert.True(Draws() && Eye.Dof!.Enabled);
        Assert.Equal((640, Layers.Mask("Background_Terrain", "player")), (Eye.DeferredCamera.Target!.Width, Eye.DeferredCamera.Mask));
        Eye.CurFollowTargetCam.SetBackDistance(5);
        Eye.AddWater(1);
        Eye.EnableDepthTextureModeWater(true);
        Assert.True(Draws() && !Eye.Dof.Enabled);
        Eye.RemoveWater(1);
        Assert.False(Draws());
        GraphicsQualityOption.Instance.ChangeOption((long)GraphicsQualityOption.EGraphicsOptionPreset.QUALITY_LOW);
        // On the low preset the same request has no effect.
        Eye.EnableDepthTextureModeWater(true);
        Assert.False(Draws());

        bool Draws()
        {
            Step();
            // Step may have rendered already, so the count starts again before the one picture
            // that is tested.
            passes = 0;
            Eye.MainCamera!.Render();
            return passes > 0;
        }
    }

    [Fact]
    public void WeatherGoesWithTheView()
    {
        Node rain = new("rain") { Active = false }, snow = new("snow") { Active = false };
        Eye.SetWeather(rain);
        Eye.CurFollowTargetCam!.SetBackDistance(8);
        Pass(2);
        // The rain moves with the camera but doesn't turn with it, so the drops keep falling
        // straight down.
        Assert.Equal((EyePlace, Quaternion.Identity), (rain.Position, rain.Rotation));
        Eye.SetWeather(snow);
        Assert.Equal((false, true), (rain.Active, snow.Active));
        Eye.SetWeather(null);
        Assert.False(snow.Active);
    }

    void Frames(int rate, float seconds)
    {
        // A part of a frame counts as a whole one: 144 * 0.2 = 28.8 gives 29 steps.
        for (int i = 0; i < rate * seconds; i++) Step(1f / rate);
    }
}
