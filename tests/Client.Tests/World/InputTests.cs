/*
 * Feeds made-up mouse, touch, wheel and key states into the client and checks what they do to the
 * character, its target, the camera and the windows. The constructor sets up the same scene before
 * each test case. A test then changes the state of Devices and lets frames run with Step or Pass,
 * because a new state takes effect only when a frame reads it. Yaw and Target read the outcome,
 * while On turns a place in the world into a place on the screen to point at.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using minigame_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>Keyboard, mouse and touch input for character and camera. A boar stands before the character, and a wolf behind the boar.</summary>
public class InputTests : PlayerHost
{
    /// <summary>
    /// These are ids of meta data, not of units; Come derives the id of the unit from them.
    /// </summary>
    const int BOAR = 200, WOLF = 201, FOLK = 202;

    /// <summary>
    /// Drags of the camera start here, and a press released here doesn't count as a click on the
    /// unit where it began.
    /// </summary>
    static readonly Vector2 s_Sky = new(640, 700);

    readonly UnitController m_boar, m_wolf;

    /// <summary>
    /// xUnit creates a new instance for each test case, so the changes that a test makes to m_boar
    /// and m_wolf don't reach the next one through these fields.
    /// </summary>
    public InputTests()
    {
        // The meta data must be registered before Come creates units of these kinds. Only the wolf
        // gets a combat power above 0.
        foreach ((int id, UnitType_e type) in new[] { (BOAR, UnitType_e.Monster), (WOLF, UnitType_e.Monster), (FOLK, UnitType_e.Npc) })
            MetaTable.Instance.With(new unit_data { Meta_id = id, UnitType = type, Height = 1, Radius = 0.5, Combat_power = id == WOLF ? 10 : 0 });
        UIManager.Instance!.Register(eUI_TYPE.InGameInfo, bImmediatelyOpen: true);
        (m_boar, m_wolf) = (Come(BOAR, new(0, 0, 3)), Come(WOLF, new(0, 0, 6)));
        Step();
        // The frame above may already have chosen a target, and the tests count on starting
        // without one.
        Pc.p_TargetProcessor.ClearTarget();
    }

    /// <summary>
    /// In degrees: 0 looks along +Z and 90 along +X, and a drag to the right raises the value.
    /// </summary>
    static float Yaw => Eye.Node.Angles.Y;

    static InputManager Input => InputManager.Instance!;

    UnitController? Target => Pc.p_TargetProcessor.p_Target;

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void ADragTurnsTheViewByItsWay(int rate)
    {
        // The press gets a frame of its own, so that the drag has a starting point to be measured
        // from.
        Devices.Mouse(s_Sky, pressed: true);
        Step(1f / rate);
        // The same 100 pixels are spread over one second in 30 or 144 steps. The sum must not
        // depend on the frame rate.
        for (int i = 1; i <= rate; i++)
        {
            Devices.Mouse(s_Sky + new Vector2(100f * i / rate, 0), pressed: true);
            Step(1f / rate);
        }
        // 100 pixels at 0.4 degrees each make 40.
        Assert.Equal(40, Yaw, 0.1);
        // The pointer jumps back by 100 pixels in the frame of the release. This must not turn the
        // view back, as the later check for 0 would then fail.
        Devices.Mouse(s_Sky, pressed: false);
        Step();
        Assert.False(Eye.IsLock());
        Devices.Mouse(s_Sky, pressed: false, right: true);
        Step();
        // The right button turns the view at the same rate, so 100 pixels to the left take the 40
        // degrees back.
        Devices.Mouse(s_Sky - new Vector2(100, 0), pressed: false, right: true);
        Step();
        Assert.Equal(0, Yaw, 0.1);
        Devices.Mouse(s_Sky, pressed: false);
        Step();
        Assert.False(Eye.IsLock());
    }

    [Fact]
    public void TwoFingersZoomAndOneGoesOnWithoutAJump()
    {
        Devices.Finger(3, new(500, 600), down: true);
        Devices.Finger(4, new(700, 600), down: true);
        Step();
        // The gap between the fingers grows from 200 to 400 pixels, which brings the camera nearer
        // but must not turn it, although one finger has moved.
        Devices.Finger(4, new(900, 600), down: true);
        Step();
        Assert.Equal((4, 0), (Eye.FollowCameraBackDistance(), Yaw));
        Devices.Finger(3, new(500, 600), down: false);
        Step();
        // The remaining finger starts a new drag from where it is. If the drag were measured from
        // an older position, such as the middle between both fingers, the view would jump.
        Devices.Finger(4, new(900, 600), down: true);
        Step();
        Assert.Equal(0, Yaw);
        // 50 pixels at 0.4 degrees each make 20.
        Devices.Finger(4, new(950, 600), down: true);
        Step();
        Assert.Equal(20, Yaw, 0.1);
        Devices.Mouse(s_Sky, pressed: false);
        // Each notch changes the distance by 1, and negative ones move the camera away: 4 + 2 = 6.
        Devices.TurnWheel(-2);
        Step();
        Assert.Equal(6, Eye.FollowCameraBackDistance());
    }

    [Fact]
    public void AClickChoosesWhoIsInFront()
    {
        // The point lies high on the wolf, so that the boar in front of it doesn't cover it.
        Tap(On(m_wolf, 0.9f));
        Assert.Same(m_wolf, Target);
        Tap(On(m_boar, 0.5f));
        Assert.Same(m_boar, Target);
        // Pressed on the wolf, but released elsewhere: this isn't a click, so the target stays.
        Drag(On(m_wolf, 0.9f), s_Sky);
        Assert.Same(m_boar, Target);
        // A unit behind a wall can't be clicked.
        Wall(new(0, 2, 4.5f), new(8, 4, 0.2f));
        Tap(On(m_wolf, 0.9f));
        Assert.Same(m_boar, Target);
    }

    [Fact]
    public void ACancelledTouchTapsNobodyAndLetsTheViewGo()
    {
        Devices.Finger(3, On(m_boar, 0.5f), down: true);
        Step();
        // The press alone already holds the camera, so the check after the cancellation shows that
        // the hold has really ended.
        Assert.True(Eye.IsLock());
        Devices.CancelFingers();
        Step();
        Assert.Equal((null, false), (Target, Eye.IsLock()));
    }

    [Fact]
    public void InADuelTheOtherOneIsTheTargetWhereverThePlayerPoints()
    {
        // The opponent is 40 m behind the character. Neither walking forward nor clicking on the
        // boar in front may choose anybody else.
        m_wolf.p_Transform.Position = new(0, 0, -40);
        DataManager.Instance.Access<FieldPvp>().Set(OWN_ID, m_wolf.p_UnitData.InstantID, 60, 50, default, bPlayer: true);
        Hold("W");
        Tap(On(m_boar, 0.5f));
        Assert.Same(m_wolf, Target);
    }

    [Fact]
    public void APadThatStaysIsSeenAndTakenByItsKnobOnly()
    {
        VirtualPad pad = Input.GetMoveStick()!;
        MessageSender.Instance.StaticVirtualPad(true);
        Step();
        Assert.True(pad.m_Handle.Active);
        Vector2 knob = Place(pad.m_Handle);
        // A press 100 pixels beside the knob doesn't take hold of it, but one 10 pixels beside it
        // does. Both go on to the same point, so only the start of the drag decides.
        foreach ((float aside, bool runs) in new[] { (100f, false), (10f, true) })
        {
            Devices.Mouse(knob + new Vector2(aside, 0), pressed: true);
            Step();
            Devices.Mouse(knob + new Vector2(0, 60), pressed: true);
            Step();
            Assert.Equal(runs, Pc.p_UnitAgent.p_IsMove);
            Devices.Mouse(knob, pressed: false);
            // The character gets time to come to rest, so that the second case doesn't begin with
            // a movement left over from the first.
            Pass(0.5f);
            Assert.False(Pc.p_UnitAgent.p_IsMove);
        }
    }

    [Fact]
    public void TheNearestInTheDirectionOfThePadIsTheTarget()
    {
        // The boar is now to the left. Walking to the right with D must find nobody, and walking
        // to the left with A must find the boar.
        m_boar.p_Transform.Position = new(-3, 0, 0);
        Devices.Key("D", down: true);
        Pass(0.1f);
        Assert.Null(Target);
        Devices.Key("D", down: false);
        Hold("A");
        Assert.Same(m_boar, Target);
        // The wolf is nearer now, so it becomes the target.
        m_wolf.p_Transform.Position = Pc.p_Transform.Position - Vector3.UnitX;
        Hold("A");
        Assert.Same(m_wolf, Target);
        // A unit that is removed must not stay the target, even if no key is pressed.
        Units.RemoveUnit(m_wolf.p_UnitData.InstantID);
        Step();
        Assert.Null(Target);
        // The boar is still on the left, so only the change to a town explains why no target is
        // found.
        World.SetZoneMetaData(TOWN);
        Hold("A");
        Assert.Null(Target);
    }

    [Fact]
    public void TheCameraKeepsToTheTargetWhileThePlayerWantsIt()
    {
        m_boar.p_Transform.Position = new(4, 0, 0);
        // With the wolf gone, the boar is the only enemy that the lock can choose.
        Units.RemoveUnit(m_wolf.p_UnitData.InstantID);
        Pc.ToggleLockOnState();
        Pass(3);
        Assert.Same(m_boar, Target);
        // The boar stood at +X, which is a yaw of 90. The range leaves room for a view that
        // doesn't point straight at it.
        Assert.InRange(Yaw, 50, 90);
        Pc.ToggleLockOnState();
        Pass(0.3f);
        Assert.Equal((false, false), (Eye.IsZoneLockOnState, Eye.IsUnitLockOnState));

        // The camera locks on to a boss by itself, within 20 m.
        m_boar.p_UnitData.UnitMetaData.UseTargetCamera = true;
        // The limit of 20 m belongs to the range: at 20 the camera locks on, and at 20.1 it lets
        // go again.
        m_boar.p_Transform.Position = new(20, 0, 0);
        Pass(0.3f);
        Assert.True(Eye.IsUnitLockOnState);
        m_boar.p_Transform.Position = new(20.1f, 0, 0);
        Pass(0.3f);
        Assert.False(Eye.IsUnitLockOnState);
    }

    [Fact]
    public void WhoeverHitsThePlayerBecomesTheTargetWhenNear()
    {
        TargetProcessor targets = Pc.p_TargetProcessor;
        // Setting the id only notes who attacked. The target changes when CheckAttackMonsterID
        // accepts the attacker, which it does here at 6 m.
        targets.SetAttackMonsterID(m_wolf.p_UnitData.InstantID);
        Assert.True(targets.CheckAttackMonsterID());
        Assert.Same(m_wolf, Target);
        targets.ClearTarget();
        m_wolf.p_Transform.Position = new(0, 0, 30);
        targets.SetAttackMonsterID(m_wolf.p_UnitData.InstantID);
        Assert.False(targets.CheckAttackMonsterID());
        // The failed check at 30 m has also dropped the id, so the wolf isn't accepted later
        // although it now stands very near.
        m_wolf.p_Transform.Position = default;
        Assert.False(targets.CheckAttackMonsterID());
    }

    [Fact]
    public void BlockedInputStopsTheCharacterAndSwallowsTouches()
    {
        Devices.Key("W", down: true);
        Step();
        Assert.True(Pc.p_UnitAgent.p_IsMove);
        Input.BlockInput(true);
        Step();
        Assert.False(Pc.p_UnitAgent.p_IsMove);
        // Walking may have chosen a target before the block, which would spoil the check of the
        // tap.
        Pc.p_TargetProcessor.ClearTarget();
        Tap(On(m_boar, 0.5f));
        Assert.Null(Target);
        Input.BlockInput(false);
        // W has been down all the time, so the character has to go on without a new press.
        Step();
        Assert.True(Pc.p_UnitAgent.p_IsMove);
    }

    /// <summary>A movement key that is pressed during a countdown takes effect when the countdown ends.</summary>
    [Fact]
    public void KeysWaitForTheEndOfACountdown()
    {
        UIManager.Instance!.Open<Combat.CountdownUI, Combat.CountdownUI.CountdownParam>(eUI_TYPE.Countdown,
            new(Combat.CountdownUI.eContents.Etc, SelfClose: true, UseBlock: true, null));
        MessageSender.Instance.CountdownCount(2, withStart: true);
        Devices.Key("W", down: true);
        Pass(1);
        Assert.False(Pc.p_UnitAgent.p_IsMove);
        // 1 + 1.5 = 2.5 s have passed by then, which is more than the 2 s of the countdown. The
        // key has been held since before its end.
        Pass(1.5f);
        Assert.True(Pc.p_UnitAgent.p_IsMove);
    }

    [Fact]
    public void AClickOnSomebodyLetsTheCharacterGoThere()
    {
        World.SetZoneMetaData(TOWN);
        UnitController folk = Come(FOLK, new(4, 0, 4));
        // The new unit gets a frame before the click is aimed at it.
        Step();
        Tap(On(folk, 0.5f));
        Assert.True(AutoPlayManager.Instance.IsApproach);
        // Moving by hand ends the automatic walk to the NPC.
        Hold("W");
        Assert.False(AutoPlayManager.Instance.IsAuto);
    }

    /// <summary>The character has just killed somebody with a sword, beside an NPC. The boar is 4.5 m away.</summary>
    [Theory]
    [InlineData(true, false, false, true)]
    [InlineData(false, true, false, false)]
    [InlineData(false, false, true, false)]
    public void TheAttackButtonTalksAfterAFightButNotBetweenTwoEnemies(bool isTarget, bool attacks, bool isHeld, bool talks)
    {
        // The attack reaches 2.6 m, so the boar at 4.5 m is out of reach while the NPC at 1 m is
        // close by.
        MetaTable.Instance.With(new skill_meta.skill_data { Meta_id = 300, SkillType = skill_meta.SkillType_e.Normal, AttackDistance = 2.6, Shot_start = 1 });
        Combat.SkillManager.Instance.InitSkillList([300], default);
        Come(FOLK, Vector3.UnitZ);
        (m_boar.p_Transform.Position, m_wolf.p_Transform.Position) = (new(0, 0, 4.5f), new(0, 0, 15));
        Pc.SetBattleMode(true);
        // This puts the character into the last part of a normal attack while it is still in
        // battle mode. The skill list has to be filled first, since GetNormalSkill reads from it.
        Pc.p_UnitState.ChangeState(UnitState.eSTATE.Skill,
            new UnitState.SkillParam(Combat.SkillManager.Instance.GetNormalSkill(0)!, UnitSkill.E_PROCESS.ShotToFinish, Vector3.UnitZ));
        if (isTarget) Pc.p_TargetProcessor.SetTarget(m_boar, 0);
        // An enemy that has chosen the character as its target means that the fight goes on, so
        // the button must not start a talk. A button that is held down means the same, but a
        // distant target alone doesn't.
        if (attacks) ((MonsterController)m_boar).setTarget(OWN_ID);
        Input.InputNormalAttack(isHeld);
        Assert.Equal(talks, AutoPlayManager.Instance.IsApproach);
    }

    /// <summary>In hide-and-seek, the menu would tell which kettle is a player.</summary>
    [Theory]
    [InlineData(minigame_type._BEGIN, 1)]
    [InlineData(minigame_type.racing, 1)]
    [InlineData(minigame_type.hide_seek, 0)]
    public void AClickOnAPlayerOpensHisMenuExceptInHideAndSeek(minigame_type game, int expected)
    {
        int menus = 0;
        using IDisposable hears = MessageManager.Instance!.Listen<Message.CharChoiceEnable>(_ => menus++);
        if (game != 0) DataManager.Instance.Access<MiniGame>().MiniGameMeta = new() { Type = game };
        UnitController other = Come(WARRIOR, new(4, 0, 4));
        Step();
        Tap(On(other, 0.5f));
        Assert.Equal(expected, menus);
    }

    /// <summary>Only dungeons limit how often a player can be revived.</summary>
    [Theory]
    [InlineData(AreaType_e.Dungeon, 1, true)]
    [InlineData(AreaType_e.Dungeon, 0, false)]
    [InlineData(AreaType_e.Colosseum, 0, true)]
    public void AClickOnTheFallenOffersHelpUnlessNoRevivalIsLeft(AreaType_e place, int left, bool asks)
    {
        const int OTHER = 8;
        // The other player arrives with no health left and with the number of revivals that remain
        // to him. In the Colosseum a 0 there must not keep the question from being asked.
        Come(OTHER, WARRIOR, more: [(SyncVar.UNIT_HP, 0), (SyncVar.PC_DUNGEON_REVIVE_CNT, left)]);
        World.ZoneMetaData!.Type = place;
        Combat.PlayerTap.SetNextPopup(OTHER);
        Assert.Equal(asks, UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBoxRevival));
    }

    /// <summary>
    /// If units overlap on the screen the click selects the one under the pointer, not one that is nearer to the camera but beside the pointer.
    /// </summary>
    [Fact]
    public void AClickIsForWhoeverLiesUnderThePointer()
    {
        UnitController meant = Come(FOLK, new(2, 0, 8));
        // The direction from the camera is flattened to the ground, and the second vector is at a
        // right angle to it. This allows the boar to be placed exactly nearer to the camera or
        // beside the line of sight.
        Vector3 eye = EyePlace, way = SpaceMath.Normalize((meant.p_Transform.Position - eye) with { Y = 0 }), aside = new(way.Z, 0, -way.X);
        // The boar is 2 m nearer and 0.6 m to the side. With a radius of 0.5 m it is just beside
        // the pointer, so it is still found, but only after the NPC.
        m_boar.p_Transform.Position = (meant.p_Transform.Position - (way * 2)) + (aside * 0.6f);
        Step();
        Assert.Equal([meant, m_boar], UnderPointer());
        // Where the boar covers the NPC, the click selects the boar.
        m_boar.p_Transform.Position = meant.p_Transform.Position - (way * 2);
        Assert.Equal([m_boar, meant], UnderPointer());

        // The character itself may be among the units found, but the order of the other two is
        // what counts.
        IEnumerable<UnitController> UnderPointer() => InputManager.UnitsAt(On(meant, 0.5f)).Where(unit => unit != Pc);
    }

    /// <summary>While the player attacks a boss's helpers the camera stays locked on to the boss.</summary>
    [Fact]
    public void TheViewStaysOnAGreatFoeWhileThePlayerStrikesOthers()
    {
        m_boar.p_UnitData.UnitMetaData.UnitType = UnitType_e.Boss;
        m_boar.p_UnitData.UnitMetaData.UseTargetCamera = true;
        m_boar.p_Transform.Position = new(8, 0, 0);
        Pc.p_TargetProcessor.SetTarget(m_wolf, 0);
        Pass(0.3f);
        // Outside battle mode, a boss nearby isn't enough to draw the camera away from another
        // target.
        Assert.Null(Eye.CurFollowTargetCam!.LockOnTarget);
        Pc.SetBattleMode(true);
        Pass(0.3f);
        Assert.Same(m_boar.Node, Eye.CurFollowTargetCam.LockOnTarget);
    }

    /// <summary>The character runs past a boss and away from it. The boss has to stay in the middle half of the screen.</summary>
    [Theory]
    [InlineData(90)]
    [InlineData(155)]
    public void WhoeverRunsRoundAGreatFoeStillSeesHim(float aside)
    {
        (m_boar.p_UnitData.UnitMetaData.UnitType, m_boar.p_UnitData.UnitMetaData.UseTargetCamera) = (UnitType_e.Boss, true);
        m_boar.p_Transform.Position = new(0, 0, 6);
        Pc.p_TargetProcessor.SetTarget(m_boar, 0);
        Pass(0.5f);
        // 45 frames of 1/30 s make a run of 1.5 s. The position is checked in each frame, so that
        // even a short swing of the boss to the edge fails the test.
        for (int i = 0; i < 45; i++)
        {
            Vector3 way = SpaceMath.Normalize((m_boar.p_Transform.Position - Pc.p_Transform.Position) with { Y = 0 });
            // The direction is computed anew from the current places. At 90 degrees the character
            // circles the boss; at 155 it runs mostly away, since the cosine is about -0.91.
            Vector3 run = Vector3.Transform(way, SpaceMath.Euler(0, aside, 0));
            Pc.LookAt(run, atOnce: true);
            Pc.p_UnitAgent.MoveAlong(run, 5);
            Step(1 / 30f);
            Assert.InRange(Eye.MainCamera!.ToViewport(m_boar.p_Transform.Position).X, 0.25f, 0.75f);
        }
    }

    [Fact]
    public void ATapOnThePadIsForWhoStandsBehindIt()
    {
        World.SetZoneMetaData(TOWN);
        Vector2 place = Place(Input.GetMoveStick()!.Node.Get<Widget>()!);
        Ray ray = Eye.MainCamera!.RayAt(place);
        // The NPC is put 4 m along the ray that passes through the pad. It stands half a metre
        // lower, so that the ray meets the middle of its body, which is 1 m high.
        Come(FOLK, ray.Origin + ray.Direction * 4 - Vector3.UnitY * 0.5f);
        Step();
        // Without this check the test could pass with an NPC that isn't covered by the pad at all.
        Assert.True(Input.IsOverUI(place));
        Tap(place);
        Assert.True(AutoPlayManager.Instance.IsApproach);
        // A drag moves the character by hand.
        Drag(place, place + new Vector2(60, 0));
        Assert.False(AutoPlayManager.Instance.IsApproach);
    }

    /// <summary>A hidden screen lies above the visible one, so a pad that is still held there would send the character towards the camera.</summary>
    [Fact]
    public void APadIsReleasedWhenItsScreenIsHidden()
    {
        Vector2 place = Place(Input.GetMoveStick()!.Node.Get<Widget>()!);
        // The first frame takes hold of the pad and the second pulls it 60 pixels up. The button
        // isn't released afterwards, so only hiding the screen can end the movement.
        foreach (float ahead in (float[])[0, 60])
        {
            Devices.Mouse(place + new Vector2(0, ahead), pressed: true);
            Step();
        }
        Assert.True(Pc.p_UnitAgent.p_IsMove);
        UIManager.Instance!.HideAll(eUI_TYPE._BEGIN);
        Step();
        Assert.False(Pc.p_UnitAgent.p_IsMove);
    }

    [Fact]
    public void TheRightButtonAndTheWheelReachTheWorldBehindThePad()
    {
        Vector2 place = Place(Input.GetMoveStick()!.Node.Get<Widget>()!);
        Devices.Mouse(place, pressed: false, right: true);
        Step();
        Devices.Mouse(place + new Vector2(50, 0), pressed: false, right: true);
        Devices.TurnWheel(-2);
        Step();
        // The pad takes only the left button, so 50 pixels turn the view by 20 degrees as they do
        // elsewhere, and two notches move the camera from 5 to 7.
        Assert.Equal(20, Yaw, 0.1);
        Assert.Equal(7, Eye.FollowCameraBackDistance());
    }

    [Fact]
    public void KeysWaitWhileABoxAsks()
    {
        Devices.Key("W", down: true);
        Step();
        Assert.True(Pc.p_UnitAgent.p_IsMove);
        MsgBoxUI.Show("", "Leave?");
        Step();
        Assert.False(Pc.p_UnitAgent.p_IsMove);
        // The second check makes sure that the held key doesn't start the character again while
        // the box stays open.
        Pass(0.5f);
        Assert.False(Pc.p_UnitAgent.p_IsMove);
        UIManager.Instance!.Close(eUI_TYPE.MsgBox);
        Pass(0.1f);
        Assert.True(Pc.p_UnitAgent.p_IsMove);
    }

    [Fact]
    public void TheKeyThatOpensTheBagClosesIt()
    {
        // The third press shows that closing by key leaves the window ready to be opened again.
        foreach (bool open in (bool[])[true, false, true])
        {
            Devices.Key("B", down: true);
            Step();
            Devices.Key("B", down: false);
            Pass(1);
            Assert.Equal(open, UIManager.Instance!.IsOpenUI(eUI_TYPE.Inventory));
        }
    }

    [Fact]
    public void TheScreenRestsWhileThePlayerIsAway()
    {
        DataManager.Instance.Access<SystemOption>().SetGameOption(new() { SleepMode = true, SleepModeTime = 60 });
        // A zone without automatic play never lets the screen rest, even after more than the 60 s
        // that are set.
        World.ZoneMetaData!.Auto_play = false;
        Input.SetSleepModeOption();
        Pass(61);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.SleepMode));
        World.ZoneMetaData.Auto_play = true;
        Pass(30);
        // The key restarts the wait. Without that, 30 + 59 = 89 s would be more than enough, but
        // the screen rests only after 59 + 2 = 61 s.
        Devices.Key("Q", down: true);
        Step();
        Devices.Key("Q", down: false);
        Pass(59);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.SleepMode));
        Pass(2);
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.SleepMode));
        // While the screen rests, the world isn't drawn and the frame rate is lowered. Waking up
        // has to undo both.
        Assert.Equal((false, 30), (Eye.MainCamera!.Enabled, Clock.FrameRate));
        // A drag of 200 pixels is too short to wake the screen, but one of 500 is enough.
        Drag(new Vector2(500, 200), new(700, 200));
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.SleepMode));
        Drag(new Vector2(400, 200), new(900, 200));
        Pass(1.5f);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.SleepMode));
        Assert.Equal((true, 40), (Eye.MainCamera.Enabled, Clock.FrameRate));
    }

    /// <summary>The screen position of a point on the unit, `height` metres above the ground.</summary>
    static Vector2 On(UnitController unit, float height)
    {
        Vector3 point = Eye.MainCamera!.ToScreen(unit.p_Transform.Position + Vector3.UnitY * height);
        return new(point.X, point.Y);
    }

    void Hold(string key)
    {
        Devices.Key(key, down: true);
        Pass(0.1f);
        // The release gets a frame of its own, so that the key no longer counts as held when the
        // test goes on.
        Devices.Key(key, down: false);
        Step();
    }

    /// <summary>
    /// The unit's id is the kind plus 1000, for example 1200 for the boar. Two units of one kind
    /// made this way would share an id.
    /// </summary>
    UnitController Come(int kind, Vector3 place) => Come(kind + 1000, kind, place);
}
