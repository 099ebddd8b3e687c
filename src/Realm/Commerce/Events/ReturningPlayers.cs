namespace Ardo.Realm.Commerce;

/// <summary>Rewards players who return after a long absence. The first character that enters the world gets the rewards.</summary>
public sealed class ReturningPlayers(GameServer server) : IFeature
{
    TimeSpan Long => TimeSpan.FromDays(server.Data.Config.ReturnDay);

    bool IsOn => server.Data.Config.ReturnDay > 0 && server.Get<LiveEvents>().Running(eventType_e.Attendance_Return) is not null;

    public void Register(RequestHandlers handlers) => server.Arrived += avatar =>
    {
        if (IsUnclaimed(avatar.Character.Account!))
            avatar.Character.Account!.Get<ReturningPlayerState>().Character = avatar.Character.Id;
    };

    /// <summary>Whether the account has returned but no character has entered the world yet.</summary>
    internal bool IsUnclaimed(Account account)
    {
        if (!IsOn)
            return false;
        ReturningPlayerState returningPlayerState = account.Get<ReturningPlayerState>();
        // Don't count the same return again: this check runs several times before a character enters the world.
        DateTime seen = account.Characters.Select(character => character.Get<PlayTimeState>().Seen).DefaultIfEmpty().Max();
        if (seen != default && server.Now - seen >= Long && !IsFresh(returningPlayerState))
            (returningPlayerState.At, returningPlayerState.Character) = (server.Now, 0);
        return returningPlayerState.Character == 0 && IsFresh(returningPlayerState);
    }

    /// <summary>Returns a number that identifies the return for which the character is being rewarded; 0 for none.</summary>
    internal int RoundOf(Character character) =>
        IsOn && character.Account?.Get<ReturningPlayerState>() is { } returningPlayerState && returningPlayerState.Character == character.Id
            && IsFresh(returningPlayerState)
            ? (int)(returningPlayerState.At.Ticks / TimeSpan.TicksPerDay) : 0;

    bool IsFresh(ReturningPlayerState returningPlayerState) => returningPlayerState.At != default && server.Now - returningPlayerState.At < Long;
}
