namespace Ardo;

/// <summary>The realm's clock goes on with the frames that are played, from the first quarter of an hour: on a slow machine the others wait.</summary>
sealed class FrameClock : TimeProvider
{
    readonly DateTime _start = DateTime.UtcNow.Date.AddHours(13).AddMinutes(1);
    long _passed;

    public void Pass(float seconds) => Interlocked.Add(ref _passed, (long)(seconds * TimeSpan.TicksPerSecond));

    public override DateTimeOffset GetUtcNow() => new(_start.AddTicks(Interlocked.Read(ref _passed)), TimeSpan.Zero);
}
