/*
 * Plays small clips on a figure with an arm and a leg and reads the x of the nodes after some time
 * has passed. The constructor builds the figure and gives its player three clips, which the tests
 * start, queue, fade or copy. Pass lets time go by, and the poses are checked after it.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public class ClipTests : TestHost
{
    readonly Node m_root = new("figure");
    readonly Node m_arm;
    readonly Node m_leg;
    readonly ClipPlayer m_player;

    public ClipTests()
    {
        m_arm = new("arm", m_root);
        m_leg = new("leg", m_root);
        m_player = m_root.Add<ClipPlayer>();
        m_player.Clips =
        [
            Clip("wave", 1, WrapMode.Loop, ("arm", [0, 10])),
            Clip("kick", 1, WrapMode.Once, ("arm", [0, 0]), ("leg", [4, 4])),
            Clip("lost", 1, WrapMode.Loop, ("tail", [1, 1])),
        ];
    }

    [Fact]
    public void AClipMovesItsNodesAndALoopBeginsAgain()
    {
        m_player.Play("wave");
        Pass(.5f);
        Assert.Equal(5, m_arm.LocalPosition.X, .01f);
        Pass(.75f);
        // After 1.25 seconds the loop is a quarter into its second round, so x is 2.5. Time itself
        // counts on and isn't wrapped.
        Assert.Equal(2.5f, m_arm.LocalPosition.X, .01f);
        Assert.Equal(1.25f, m_player["wave"]!.Time, .01f);
        Assert.Equal(0, m_leg.LocalPosition.X);
    }

    [Fact]
    public void AClipThatPlaysOnceStopsInItsLastPoseAndLetsTheNextBegin()
    {
        m_player.Play("kick");
        m_player.PlayQueued("wave");
        Pass(.9f);
        Assert.True(m_player.IsPlaying("kick"));
        Pass(.2f);
        Assert.Equal((false, true), (m_player.IsPlaying("kick"), m_player.IsPlaying("wave")));
        // "wave" has no track for the leg, which therefore keeps the last pose of "kick".
        Assert.Equal(4, m_leg.LocalPosition.X, .01f);
    }

    [Fact]
    public void FadingMixesOnlyTheNodesThatBothClipsMove()
    {
        // Standing still, "wave" holds the arm at 8 during the fade, so changes come from the
        // weights alone.
        m_player["wave"]!.Speed = 0;
        m_player.Play("wave");
        m_player["wave"]!.Time = .8f; // the arm is at x = 8
        m_player.CrossFade("kick", .4f);
        Pass(.2f);
        // Halfway through the fade the arm is between 8 and 0. The leg is moved by "kick" alone
        // and has its full 4 at once.
        Assert.Equal(4, m_arm.LocalPosition.X, .5f);
        Assert.Equal(4, m_leg.LocalPosition.X, .01f);
        Pass(.2f);
        Assert.Equal(0, m_arm.LocalPosition.X, .01f);
        Assert.False(m_player.IsPlaying("wave"));
    }

    [Fact]
    public void WhatIsMissingPlaysNothing()
    {
        m_player.Play("no such clip");
        Assert.False(m_player.IsPlaying());
        Assert.Null(m_player["no such clip"]);
        m_player.Play("lost");
        Step();
        // A clip whose track finds no node still counts as playing.
        Assert.True(m_player.IsPlaying("lost"));
    }

    [Fact]
    public void EventsAreToldOnceARound()
    {
        var listener = m_root.Add<Listener>();
        m_player.Add(new AnimationClip { Name = "steps", Length = .5f, Wrap = WrapMode.Loop, Events = [new(.25f, "Hear", "foot")] }, "steps");
        m_player.Play("steps");
        Pass(1.4f);
        // The event is due at .25, .75 and 1.25 seconds, three times within 1.4.
        Assert.Equal(["foot", "foot", "foot"], listener.Heard);
    }

    [Fact]
    public void ACopiedFigureMovesByItself()
    {
        var copy = m_root.Copy();
        copy.Get<ClipPlayer>()!.Play("wave");
        Pass(.5f);
        // The arm was added to the figure first, so it is child 0 of the copy. The source's arm
        // must stay at 0.
        Assert.Equal((0, 5), (m_arm.LocalPosition.X, MathF.Round(copy.Children[0].LocalPosition.X)));
    }

    static AnimationClip Clip(string name, float length, WrapMode wrap, params (string Node, float[] X)[] tracks) =>
        new()
        {
            Name = name,
            Length = length,
            Wrap = wrap,
            Samples = 2,
            Tracks = [.. tracks.Select(t => new ClipTrack(t.Node) { Places = [.. t.X.Select(x => new Vector3(x, 0, 0))] })],
        };

    public sealed class Listener : Component
    {
        public List<string> Heard { get; } = [];

        /// <summary>
        /// Called through the name in the clip's event, so renaming it means changing that string
        /// too.
        /// </summary>
        public void Hear(string text) => Heard.Add(text);
    }
}
