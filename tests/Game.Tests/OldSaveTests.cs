/*
 * Starts a realm on a stored database, logs in to its account through the client and enters the
 * world. What the character owned is noted before the login and compared afterwards. The clock is
 * moved as well, so the realm runs at the time of the save.
 */
using Ardo.Lobby;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Ui;

namespace Ardo;

/// <summary>A saved game of an older version can still be played.</summary>
public sealed class OldSaveTests : GamePlayer
{
    [Fact]
    public void Whoever_played_long_ago_finds_everything_where_it_was()
    {
        StartRealm(settings =>
        {
            // The database is copied while the settings are being made. `File.Copy` throws here if
            // the folder already has a file of that name.
            File.Copy(Path.Combine(AppContext.BaseDirectory, "Saved/realm.db"), Path.Combine(settings.DataFolder, "realm.db"));
            return settings with { Clock = new ThatEvening() };
        });
        // Sets a known password for the old account.
        Realm.Game!.Do(() => Realm.Game.Accounts.Find("upgrade")!.Password = Password.Of("secret"));
        Character anna = Realm.Game.Accounts.FindCharacter("Anna")!;
        (int things, long gold, int level) = (anna.Items.Count, anna.Gold, anna.Level);
        Assert.Equal((30, true), (level, things > 100));
        GoToTitle();
        LogIn("upgrade", "secret");
        Await("the lobby", () => Shown<LobbyUI>(eUI_TYPE.Lobby) is not null);
        Await("the three characters", () => Selection.Node.ActiveInTree && Says("Anna") && Says("Bertil") && Says("Cecily"));
        Look("characters");
        Start();
        Realm.Game.Do(() =>
        {
            Character plays = Realm.Game.Players[0].Session!.Character!;
            Assert.NotNull(plays);
            // Up to 20 items may be added on entering, but the count must not fall; gold and level
            // must stay exactly the same.
            Assert.InRange(anna.Items.Count, things, things + 20);
            Assert.Equal((gold, level), (anna.Gold, anna.Level));
            Assert.NotEmpty(Realm.Game.Get<GuildRegistry>().Known);
        });
    }

    /// <summary>The real clock, moved to the evening on which the game was saved.</summary>
    sealed class ThatEvening : TimeProvider
    {
        /// <summary>
        /// The distance is taken once, so the clock keeps running from there. Subtracting ignores
        /// the kind of a `DateTime`, so 20:00 counts as UTC.
        /// </summary>
        readonly TimeSpan m_away = new DateTime(2026, 12, 28, 20, 0, 0) - DateTime.UtcNow;

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + m_away;
    }
}
