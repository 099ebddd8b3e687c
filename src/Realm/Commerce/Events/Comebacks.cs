namespace Ardo.Realm.Commerce;

/// <summary>Whoever was away for long finds presents for the first character that he comes back with.</summary>
public sealed class Comebacks(GameServer server) : IFeature
{
    TimeSpan Long => TimeSpan.FromDays(server.Data.Limits.ReturnDay);

    bool IsOn => server.Data.Limits.ReturnDay > 0 && server.Get<Festivals>().Running(eventType_e.Attendance_Return) is not null;

    public void Register(Handlers handlers) => server.Arrived += avatar =>
    {
        if (IsAwaited(avatar.Character.Account!))
            avatar.Character.Account!.Of<Comeback>().Character = avatar.Character.Id;
    };

    /// <summary>The account is back, and hasn't said yet with whom.</summary>
    internal bool IsAwaited(Account account)
    {
        if (!IsOn)
            return false;
        Comeback comeback = account.Of<Comeback>();
        // A return is one return, however often its characters are looked at before one of them goes in.
        DateTime seen = account.Characters.Select(character => character.Of<TimeSpent>().Seen).DefaultIfEmpty().Max();
        if (seen != default && server.Now - seen >= Long && !IsFresh(comeback))
            (comeback.At, comeback.Character) = (server.Now, 0);
        return comeback.Character == 0 && IsFresh(comeback);
    }

    /// <summary>Which return a character is being thanked for; 0 for none.</summary>
    internal int RoundOf(Character character) =>
        IsOn && character.Account?.Of<Comeback>() is { } comeback && comeback.Character == character.Id && IsFresh(comeback)
            ? (int)(comeback.At.Ticks / TimeSpan.TicksPerDay) : 0;

    bool IsFresh(Comeback comeback) => comeback.At != default && server.Now - comeback.At < Long;
}
