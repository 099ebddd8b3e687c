namespace Ardo.Realm.Commerce;

/// <summary>Whoever was away for long finds presents for the first character that he comes back with.</summary>
public sealed class ReturningPlayers(GameServer server) : IFeature
{
    TimeSpan Long => TimeSpan.FromDays(server.Data.Config.ReturnDay);

    bool IsOn => server.Data.Config.ReturnDay > 0 && server.Get<LiveEvents>().Running(eventType_e.Attendance_Return) is not null;

    public void Register(RequestHandlers handlers) => server.Arrived += avatar =>
    {
        if (IsUnclaimed(avatar.Character.Account!))
            avatar.Character.Account!.Get<ReturningPlayerState>().Character = avatar.Character.Id;
    };

    /// <summary>The account is back, and hasn't said yet with whom.</summary>
    internal bool IsUnclaimed(Account account)
    {
        if (!IsOn)
            return false;
        ReturningPlayerState returningPlayerState = account.Get<ReturningPlayerState>();
        // A return is one return, however often its characters are looked at before one of them goes in.
        DateTime seen = account.Characters.Select(character => character.Get<PlayTimeState>().Seen).DefaultIfEmpty().Max();
        if (seen != default && server.Now - seen >= Long && !IsFresh(returningPlayerState))
            (returningPlayerState.At, returningPlayerState.Character) = (server.Now, 0);
        return returningPlayerState.Character == 0 && IsFresh(returningPlayerState);
    }

    /// <summary>Which return a character is being thanked for; 0 for none.</summary>
    internal int RoundOf(Character character) =>
        IsOn && character.Account?.Get<ReturningPlayerState>() is { } returningPlayerState && returningPlayerState.Character == character.Id
            && IsFresh(returningPlayerState)
            ? (int)(returningPlayerState.At.Ticks / TimeSpan.TicksPerDay) : 0;

    bool IsFresh(ReturningPlayerState returningPlayerState) => returningPlayerState.At != default && server.Now - returningPlayerState.At < Long;
}
