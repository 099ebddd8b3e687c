using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class TestHostTests : TestHost
{
    /// <summary>Calls that still wait for frames when a test ends are abandoned. Otherwise the test runner would wait for them for ever.</summary>
    [Fact]
    public void ATestEndsWhileItsCallsStillWaitForFrames()
    {
        Wait(1000);
        Step();
        Wait(1000);

        static async void Wait(float seconds)
        {
            await Clock.Delay(seconds);
            throw new InvalidOperationException("Nobody gets here");
        }
    }

    [Fact]
    public void WhatWaitsForFilesAndSocketsComesBackIntoAFrame()
    {
        int frame = -1;
        Read();
        Until(() => frame >= 0, live: true);
        Assert.Equal(Clock.Frame, frame);

        async void Read()
        {
            await Task.Run(() => Thread.Sleep(20));
            frame = Clock.Frame;
        }
    }
}
