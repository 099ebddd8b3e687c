/*
 * Plays timelines written as text and checks step by step what their tracks do. TimelineReader
 * turns the text into a timeline for the player, whose speech track makes the clips and the mixer
 * declared at the end of the class. That mixer writes its hooks into the list held by its target,
 * which is m_seen, so one comparison covers order, times and weights. The speech track's target
 * has to be set before it plays, because the mixer uses it unchecked.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class TimelineTests : TestHost
{
    readonly List<string> m_seen = [];
    readonly TimelinePlayer m_player = new Node("scene").Add<TimelinePlayer>();
    int m_stopped;

    public TimelineTests() => m_player.Stopped.Add(_ => m_stopped++);

    [Fact]
    public void ClipsBlendOverWhereTheyOverlap()
    {
        m_player.Timeline = TimelineReader.Read("""
            SpeechTrack "The speech"      // spoken by the first to come
              0-1   Words="good morning"
              0.5-2 Words=bye Loudness=3
            """);
        Speech speech = new(m_seen);
        Assert.Equal("The speech", m_player.Outputs[0].Name);
        m_player.Outputs[0].Target = speech;
        m_player.Play();
        for (int i = 0; i < 9; i++)
            Step(0.25f);
        // Nine steps give one frame at time 0 and eight of 0.25, which end at 2. The clips overlap
        // from 0.5 to 1: at 0.75 both weigh 0.5, while at 0.5 the second still weighs 0 and is
        // left out by the mixer's filter.
        Assert.Equal(
        [
            "start", "0 good morning 1", "0.25 good morning 1", "0.25 good morning 1", "0.25 good morning 0.5, bye 0.5", "0.25 bye 1", "0.25 bye 1",
            "0.25 bye 1", "0.25 bye 1", "0.25 bye 1", "stop",
        ], m_seen);
        Assert.Equal((1, false, 2.0), (m_stopped, m_player.Playing, m_player.Time));
        m_player.Stop();
        Assert.Equal(1, m_stopped);
    }

    [Fact]
    public void BuiltInTracksFindTheirTargetsBelowThePlayer()
    {
        Node flag = new("flag", new("post", m_player.Node));
        m_player.Timeline = TimelineReader.Read("ActivationTrack on=flag\n  1-2\nlength 3");
        m_player.Loop = true;
        m_player.Play();
        string active = "";
        for (int i = 0; i < 12; i++)
        {
            Step(0.5f);
            active += flag.Active ? "1" : "0";
        }
        // The first step shows time 0, so the clip from 1 to 2 covers the third and fourth step,
        // and a round of length 3 takes six.
        Assert.Equal("001100001100", active);
        m_player.Node.Active = false;
        // Starting over has not raised Stopped, but deactivating the player does, and the flag is
        // active again although the clip was not running.
        Assert.Equal((1, true), (m_stopped, flag.Active));
    }

    [Theory]
    [InlineData("NoTrack", "no track NoTrack")]
    [InlineData("SpeechTrack\n  0-1 Size=3", "has no \"Size=3\"")]
    public void WhatIsWrongInAFileIsSaid(string text, string said) =>
        Assert.Contains(said, Assert.Throws<InvalidDataException>(() => TimelineReader.Read(text)).Message, StringComparison.Ordinal);

    sealed class Speech(List<string> seen) : EngineObject
    {
        public List<string> Seen => seen;
    }

    sealed class SpeechTrack : TimelineTrack
    {
        public override TimelineClip CreateClip() => new SpeechClip();

        public override TimelineMixer CreateTrackMixer(int inputCount) => new SpeechMixer();
    }

    sealed class SpeechClip : TimelineClip
    {
        public Speaking template = new();

        /// <summary>
        /// Copies the values into a new object, so a running behaviour never shares state with the
        /// template that the text was read into.
        /// </summary>
        public override TimelineBehaviour CreatePlayable() => new Speaking { Words = template.Words, Loudness = template.Loudness };
    }

    sealed class Speaking : TimelineBehaviour
    {
        public string Words = "";
        public float Loudness;
    }

    sealed class SpeechMixer : TimelineMixer
    {
        List<string> Seen => ((Speech)Target!).Seen;

        public override void OnStarted() => Seen.Add("start");

        public override void ProcessFrame(float delta) =>
            Seen.Add(
                $"{delta} " + string.Join(", ", Inputs.Where(input => input.Weight > 0)
                    .Select(input => $"{((Speaking)input.Behaviour).Words} {input.Weight}")));

        public override void OnStopped() => Seen.Add("stop");
    }
}
