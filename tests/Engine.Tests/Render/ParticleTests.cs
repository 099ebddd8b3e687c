/*
 * Runs a burst of particles past its lifetime and back, and checks that the effect parser rejects
 * bad lines.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public class ParticleTests : TestHost
{
    [Fact]
    public void ABurstIsOverAfterItsLifeAndBeginsAgainWithItsObject()
    {
        var node = new Node("sparks");
        var system = node.Add<ParticleSystem>();
        system.Effect = ParticleEffect.Parse("sparks", "burst 5\nduration .1\nlife .5\nspeed 1 2\n// a remark");
        system.Restart();
        // The 5 particles live .5 s, so they are there after .3 s and gone after .6 s.
        Pass(.3f);
        Assert.Equal((5, true), (system.Particles.Length, system.Alive));
        Pass(.3f);
        Assert.False(system.Alive);

        node.Active = false;
        node.Active = true;
        Step();
        Assert.Equal(5, system.Particles.Length);
    }

    /// <summary>
    /// The message must quote the line, so that the mistake can be found in the effect's text.
    /// </summary>
    [Theory]
    [InlineData("life")]
    [InlineData("color red")]
    [InlineData("colour FF0000")]
    public void ALineThatMeansNothingIsNamed(string line) =>
        Assert.Contains(line, Assert.Throws<FormatException>(() => ParticleEffect.Parse("bad", line)).Message);
}
