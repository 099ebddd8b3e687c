namespace Ardo;

/// <summary>A clock that runs as always, from any hour.</summary>
sealed class Hours : TimeProvider
{
    TimeSpan _ahead;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public void Is(DateTime now) => _ahead = now - base.GetUtcNow().UtcDateTime;

    /// <summary>Lets time pass at once.</summary>
    public void Skip(TimeSpan time) => _ahead += time;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + _ahead;
}
