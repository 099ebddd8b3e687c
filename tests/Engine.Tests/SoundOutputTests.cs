using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class SoundOutputTests : TestHost
{
    /// <summary>Plays sounds on the system's sound device. Without a device the engine logs this once and goes on.</summary>
    [Fact]
    public void TheSystemsDevicePlaysShortLongAndEndlessSounds()
    {
        bool heard = SoundOutput.Open();
        AudioSource source = new Node("source").Add<AudioSource>();
        AudioClip brief = SoundTests.Tone(0.1f), lengthy = SoundTests.Tone(20);
        for (int i = 0; i < 5; i++)
            source.PlayOnce(brief, 0.1f);
        source.PlayOnce(lengthy);
        source.Clip = brief;
        source.Loop = true;
        source.Play();
        source.Pitch = 1.5f;
        Pass(0.5f);
        Assert.Equal(2, source.Voices);
        source.Stop();
        source.PlayOnce(brief);
        Pass(70); // long enough for the cache to drop the decoded sound
        source.PlayOnce(brief);
        Assert.Equal(!heard, Messages.Any(message => message.Text.Contains("no sound device", StringComparison.Ordinal)));
    }
}
