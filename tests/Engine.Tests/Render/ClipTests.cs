using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public class ClipTests : TestHost
{
    readonly Node _root = new("figure");
    readonly Node _arm;
    readonly Node _leg;
    readonly ClipPlayer _player;

    public ClipTests()
    {
        _arm = new("arm", _root);
        _leg = new("leg", _root);
        _player = _root.Add<ClipPlayer>();
        _player.Clips =
        [
            Clip("wave", 1, WrapMode.Loop, ("arm", [0, 10])),
            Clip("kick", 1, WrapMode.Once, ("arm", [0, 0]), ("leg", [4, 4])),
            Clip("lost", 1, WrapMode.Loop, ("tail", [1, 1])),
        ];
    }

    [Fact]
    public void AClipMovesItsNodesAndALoopBeginsAgain()
    {
        _player.Play("wave");
        Pass(.5f);
        Assert.Equal(5, _arm.LocalPosition.X, .01f);
        Pass(.75f);
        Assert.Equal(2.5f, _arm.LocalPosition.X, .01f);
        Assert.Equal(1.25f, _player["wave"]!.Time, .01f);
        Assert.Equal(0, _leg.LocalPosition.X);
    }

    [Fact]
    public void AClipThatPlaysOnceStopsInItsLastPoseAndLetsTheNextBegin()
    {
        _player.Play("kick");
        _player.PlayQueued("wave");
        Pass(.9f);
        Assert.True(_player.IsPlaying("kick"));
        Pass(.2f);
        Assert.Equal((false, true), (_player.IsPlaying("kick"), _player.IsPlaying("wave")));
        Assert.Equal(4, _leg.LocalPosition.X, .01f);
    }

    [Fact]
    public void FadingMixesOnlyTheNodesThatBothClipsMove()
    {
        _player["wave"]!.Speed = 0;
        _player.Play("wave");
        _player["wave"]!.Time = .8f; // the arm stands at 8
        _player.CrossFade("kick", .4f);
        Pass(.2f);
        Assert.Equal(4, _arm.LocalPosition.X, .5f);
        Assert.Equal(4, _leg.LocalPosition.X, .01f);
        Pass(.2f);
        Assert.Equal(0, _arm.LocalPosition.X, .01f);
        Assert.False(_player.IsPlaying("wave"));
    }

    [Fact]
    public void WhatIsMissingPlaysNothing()
    {
        _player.Play("no such clip");
        Assert.False(_player.IsPlaying());
        Assert.Null(_player["no such clip"]);
        _player.Play("lost");
        Step();
        Assert.True(_player.IsPlaying("lost"));
    }

    [Fact]
    public void EventsAreToldOnceARound()
    {
        var listener = _root.Add<Listener>();
        _player.Add(new AnimationClip { Name = "steps", Length = .5f, Wrap = WrapMode.Loop, Events = [new(.25f, "Hear", "foot")] }, "steps");
        _player.Play("steps");
        Pass(1.4f);
        Assert.Equal(["foot", "foot", "foot"], listener.Heard);
    }

    [Fact]
    public void ACopiedFigureMovesByItself()
    {
        var copy = _root.Copy();
        copy.Get<ClipPlayer>()!.Play("wave");
        Pass(.5f);
        Assert.Equal((0, 5), (_arm.LocalPosition.X, MathF.Round(copy.Children[0].LocalPosition.X)));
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

        public void Hear(string text) => Heard.Add(text);
    }
}
