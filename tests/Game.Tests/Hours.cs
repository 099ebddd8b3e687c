namespace Ardo;

/// <summary>A clock that runs as always, from any hour.</summary>
sealed class Hours : TimeProvider
{
    TimeSpan _ahead;

    public void Is(DateTime now) => _ahead = now - base.GetUtcNow().UtcDateTime;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + _ahead;
}
