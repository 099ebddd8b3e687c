/*
 * Checks which music and which spot sounds play as the character walks along the x axis. The
 * constructor packs the sound files, describes two boxes and a brook, and hands them to the zone's
 * manager. GoTo moves the character and gives the sounds time to change before a test asks for
 * them.
 */
using Ardo.Options;

namespace Ardo.World;

/// <summary>Background music of a meadow, other music in a box within it, and the sound of a brook.</summary>
public class SoundZoneTests : PlayerHost
{
    readonly EnvironmentSoundManager m_zone = new Node("zone").Add<EnvironmentSoundManager>();

    public SoundZoneTests()
    {
        byte[] silence = SoundManagerTests.Silence();
        SmallWorld.Pack("bundle/sound.ardo", ("bundle/sound/meadow.wav", silence), ("bundle/sound/ruins.wav", silence));
        MapEnvironmentSoundInfo info = new();
        // The meadow spans x = -50 to 50 and the ruins 15 to 25. Where both apply, the lower
        // priority number wins.
        info.m_backgroundSoundBoundInfos.Add(new(default, new(100), "bundle/sound/meadow.wav") { Priority = 2 });
        info.m_backgroundSoundBoundInfos.Add(new(new(20, 0, 0), new(10), "bundle/sound/ruins.wav") { Priority = 1 });
        info.CreateNewEnvSoundBoundInfo().Position = new(-25, 0, 0);
        m_zone.Initialize(info);
    }

    [Fact]
    public void TheBestBoxChoosesTheMusicAndOutsideAllItGoesOn()
    {
        // The order matters: 200 is outside both boxes and follows the ruins, whose music must go
        // on. 14 is just outside the ruins and brings the meadow back.
        foreach ((float x, string music) in new[] { (0f, "meadow"), (15f, "ruins"), (200f, "ruins"), (14f, "meadow") })
        {
            GoTo(x);
            Assert.Equal(music, SoundManager.Instance!.GetMainAudio().Clip?.Name);
        }
    }

    [Fact]
    public void ASpotSoundsWithinTwentyMetresWhileTheZoneIsOn()
    {
        SoundBound brook = m_zone.Node.GetBelow<MapEnvironmentSoundBoundParam>()!;
        // The brook is at x = -25, so this is 20.1 m away and -5 is exactly 20 m, which still
        // counts.
        GoTo(-4.9f);
        Assert.False(brook.IsPlaying);
        GoTo(-5);
        Assert.True(brook.IsPlaying);
        m_zone.SetActive(false);
        GoTo(20);
        GoTo(-25);
        Assert.Equal((false, "meadow"), (brook.IsPlaying, SoundManager.Instance!.GetMainAudio().Clip?.Name));
        // The character already stands at the brook, so a single frame without any movement has to
        // start the sound.
        m_zone.SetActive(true);
        Step();
        Assert.True(brook.IsPlaying);
    }

    void GoTo(float x)
    {
        Pc.p_Transform.Position = new(x, 0, 0);
        Pass(2.2f);
    }
}
