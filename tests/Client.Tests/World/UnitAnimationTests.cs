/*
 * Checks how a unit's actions play: their events, their movement and their pauses. The constructor
 * teaches two actions, packs the movement of one and only then lets the unit come. Tests of events
 * add a Listener, which notes each event instead of carrying it out, and drive it with Run. Tests
 * of movement use the unit's own animation.
 */
using action_meta;

namespace Ardo.World;

public class UnitAnimationTests : UnitLookHost
{
    const int BLOWS = 1, ROUND = 2;

    readonly UnitController m_unit;

    public UnitAnimationTests()
    {
        // The last event of BLOWS has the earliest frame, so order in the table and order in time
        // differ. The last event of ROUND lies on the end of the clip, frame 30, and is not heard
        // in either mode.
        Teach(
            new() { Meta_id = BLOWS, Animclip_name = "once", Events = [Event(3, "a", hits: 3), Event(3, "b"), Event(0, "c")] },
            new() { Meta_id = ROUND, Animclip_name = "round", Events = [Event(0, "a"), Event(28, "b"), Event(30, "never")] });
        // 31 samples lead evenly from 0 to -3, so each round covers 3 m. The unit's position grows
        // along z by this way.
        Pack("bundle/root_motion.ardo", Text("bundle/root_motion/root_motion_data.json", $$"""
            {"m_RootMotions":[{"name":"test","clips":[{"name":"round","frameCount":30,"destination":{"Z":-3},
              "positions":[{{string.Join(',', Enumerable.Range(0, 31).Select(frame => $"{{\"Z\":{-frame / 10f}}}"))}}]}]}]}
            """));
        new Node("motion").Add<RootMotionManager>();
        Step();
        m_unit = Come(BEAST);
    }

    [Fact]
    public void SlowFramesLeaveNoEventOutAndBlowsAreNumberedAfterTheirFollowers()
    {
        Listener animation = Listen();
        animation.Play(BLOWS, bLoop: false, 0);
        Run(animation, 0.4f, 0.4f, 0.4f, 0.4f);
        // Numbers follow the table: "a" takes 0 and its three further hits 1 to 3, so "b" is 4 and
        // "c" is 5. The events still come by frame, with "c" first.
        Assert.Equal("c5 a0 b4", string.Join(' ', animation.Heard));
        Assert.Equal(("b", false), (animation.getAttackEvent(4)!.Sound_name, animation.IsPlaying));
    }

    [Theory]
    [InlineData(true, "a0 b1 a0 b1 a0")]
    [InlineData(false, "a0 b1")]
    public void OnlyALoopBringsItsEventsAgainWhereverItsRoundsEnd(bool loop, string heard)
    {
        Listener animation = Listen();
        animation.Play(ROUND, loop, 0);
        // The frames end at 0.6, 1.2, 1.8 and 2.4 seconds, while "b" is due at 0.93 of each round.
        // The second and fourth frames thus contain the end of one round and the start of the
        // next.
        Run(animation, 0.6f, 0.6f, 0.6f, 0.6f);
        Assert.Equal(heard, string.Join(' ', animation.Heard));
    }

    [Fact]
    public void AnEventThatStartsItsActionAgainEndsTheOldPass()
    {
        Listener animation = Listen();
        animation.Play(BLOWS, bLoop: false, 0);
        // The first event starts the action again while the frame's events are still being
        // handled. The events left over from the old pass must be dropped, so just one is heard.
        animation.Then = () => animation.Play(BLOWS, bLoop: false, 0);
        Run(animation, 0.4f);
        Assert.Single(animation.Heard);
    }

    [Fact]
    public void ALoopKeepsTheWayOfEveryRound()
    {
        UnitAnimation animation = m_unit.p_UnitAnimation;
        animation.Play(ROUND, bLoop: true, 0);
        // Without its timeline events the clip deals no damage, which this test doesn't need.
        m_unit.p_UnitParts!.Node.Get<Combat.TimelineEvent>()!.Release();
        // 0.23 doesn't divide a round evenly, so rounds end within frames and the rest must count
        // for the next one. Ten frames make 2.3 rounds, or 6.9 m.
        for (int i = 0; i < 10; i++) Step(0.23f);
        Step(0);
        Assert.Equal(3 + 3 * 2.3, m_unit.p_Transform.Position.Z, 0.01);
    }

    /// <summary>The unit stands at z = 3 and would move by 3 m. Both bodies have a radius of a metre.</summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(2.5f, 6)]
    public void AnActionEndsAtAnEnemyInItsWay(float beside, double end)
    {
        Pc.p_Transform.Position = new(beside, 0, 6);
        // Makes the player's character an enemy of the unit. At z = 6 straight ahead it stops the
        // unit two radii earlier, at 4; 2.5 m to the side is more than two radii, so the way is
        // free.
        m_unit.p_UnitData.TeamId = new(1L << (int)unit_meta.UnitType_e.Pc);
        Assert.Equal(end, m_unit.p_UnitAnimation.GetDest(ROUND).Z, 0.15);
    }

    [Fact]
    public void TheEndOfAHitStopDoesNotThaw()
    {
        Listener animation = Listen();
        animation.Play(BLOWS, bLoop: false, 0);
        animation.AttackerPause(0.2f);
        animation.Play(ROUND, bLoop: true, 0);
        animation.ActionPause();
        // The action is paused, so this must not replace ROUND.
        animation.Play(BLOWS, bLoop: false, 0);
        Pass(1);
        // The hit stop of 0.2 seconds has run out, but the other pause still holds the clip at its
        // start.
        Assert.Equal((true, false, ROUND, 0f),
            (animation.IsPaused, animation.IsAttackerPaused, animation.CurrrentActionMetaId, animation.GetCurPlayAniTime()));
        animation.ActionResume();
        Step(0.1f);
        Assert.Equal(0.1, animation.GetCurPlayAniTime(), 0.001);
    }

    static timeline_event Event(short frame, string name, short hits = 0) => new()
    {
        Event_frame = frame, Event_type = TimeLineEventType_e.EventCrash, Sound_name = name, Post_attack = new() { Hit_count = hits },
    };

    Listener Listen()
    {
        Listener animation = m_unit.Node.Add<Listener>();
        animation.Initialize();
        return animation;
    }

    /// <summary>
    /// Handles the action after each frame of the given length in seconds, so one call has to deal
    /// with all that became due in it.
    /// </summary>
    void Run(UnitAnimation animation, params float[] frames)
    {
        foreach (float seconds in frames)
        {
            Step(seconds);
            animation.updateAction();
        }
    }

    sealed class Listener : UnitAnimation
    {
        public List<string> Heard { get; } = [];

        public Action? Then { get; set; }

        /// <summary>
        /// Doesn't call the base method, so events have no effect but this record. Then runs after
        /// the entry is made, so a restarted action can't hide the event that caused it.
        /// </summary>
        protected override void runEvent(timeline_event row, int attackTimeLineIndex)
        {
            Heard.Add(row.Sound_name + attackTimeLineIndex);
            Then?.Invoke();
        }
    }
}
