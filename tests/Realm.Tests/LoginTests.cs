/*
 * Runs logins and reconnections against real realms, from the password check through the waiting
 * queue to the moment a connection ends. Each test starts a realm of its own, lets one or more
 * clients connect, and checks the answers and the server's counts of players and logins. A lobby
 * list that is answered serves as proof that a client is really logged in. Work on the server goes
 * on beside the test, so tests wait for a message or a condition before they look at its state.
 */
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.World;
using ardo_msg;
using ardo_msg_auth;
using ardo_msg_lobby;
using result_code;
using Xunit;

namespace Ardo.Tests;

public class LoginTests
{
    /// <summary>
    /// Shared by the tests, which only send it, so it must not be changed.
    /// </summary>
    static readonly cq_lobby_characterlist s_list = new();

    [Fact]
    public void A_password_holds_from_the_first_login_on_and_is_not_kept()
    {
        using RealmHost host = new();
        using TestClient first = new(host.Realm);
        // The name is unknown, so this login makes the account and fixes its password.
        first.Login("anna", "open sesame");
        using TestClient second = new(host.Realm);
        Assert.Equal(ResultCode_e.FRONT_PASSWORD, second.Refused<sa_auth_login>(TestClient.Request("anna", "wrong")));
        Assert.Equal(ResultCode_e.FRONT_PASSWORD, second.Refused<sa_auth_login>(TestClient.Request("", "")));
        // Name and password are filled in here, so the platform is what the realm refuses.
        cq_auth_login guest = TestClient.Request("x", "y");
        guest.Platform_type = platform_type_e.GUEST;
        Assert.Equal(ResultCode_e.TARVEL_AUTH_ERROR, second.Refused<sa_auth_login>(guest));
        second.Login("anna", "open sesame");
        // Searches the saved files for a part of the password, which would also find it inside a
        // longer text. The lock file isn't read.
        Assert.DoesNotContain("sesame", string.Concat(Directory.GetFiles(host.Settings.DataFolder).Where(f => !f.EndsWith("lock")).Select(File.ReadAllText)));
    }

    /// <summary>Older versions made a second account if the case of the name was different. Such an account is still found by its exact name.</summary>
    [Fact]
    public void An_account_is_found_whatever_the_case_of_its_name()
    {
        using RealmHost host = new();
        long anne = IdOf("Änne");
        Assert.Equal(anne, IdOf("änne"));
        // Adds the second account directly, because a login would find the first one. The password
        // is the one that Login uses when none is given.
        host.Realm.Game!.Do(() => host.Realm.Game.Accounts.Add("ÄNNE", Password.Of("secret")));
        // The exact name goes first and leads to the new account. "änne" matches neither exactly
        // and still leads to the older one.
        Assert.NotEqual(anne, IdOf("ÄNNE"));
        Assert.Equal(anne, IdOf("änne"));
        // Wrong passwords are counted together.
        using TestClient thief = new(host.Realm);
        // Five spellings give five wrong passwords for one account. If each were counted by
        // itself, the sixth try would still hear that the password is wrong, instead of being told
        // to wait.
        foreach (string name in new[] { "Änne", "änne", "äNne", "änNe", "ännE" })
            Assert.Equal(ResultCode_e.FRONT_PASSWORD, thief.Refused<sa_auth_login>(TestClient.Request(name, "wrong")));
        Assert.Equal(ResultCode_e.SOCIAL_SERVER_BUSY, thief.Refused<sa_auth_login>(TestClient.Request("äNNe", "wrong")));

        long IdOf(string name)
        {
            using TestClient client = new(host.Realm);
            return client.Login(name).Gameuser_guid;
        }
    }

    [Fact]
    public void The_second_login_of_an_account_ends_the_first()
    {
        using RealmHost host = new();
        using TestClient first = new(host.Realm), second = new(host.Realm);
        first.Login("anna");
        // Shows that the first client was really in before the second takes its place.
        first.Ask<sa_lobby_characterlist>(s_list);
        second.Login("anna");
        Assert.Equal(kick_out_type.double_log_in, first.Expect<sn_kick_out>().Type);
        Assert.True(first.IsClosed());
        second.Ask<sa_lobby_characterlist>(s_list);
    }

    [Fact]
    public void A_broken_connection_goes_on_with_the_same_key()
    {
        using RealmHost host = new();
        // Declared outside the block, because its ids and session key are needed after the
        // connection has gone.
        sa_auth_login login;
        using (TestClient client = new(host.Realm))
            login = client.Login("anna");
        cq_reconnect request = new() { Gameuser_guid = login.Gameuser_guid, Guid2 = login.Guid2, Passwd = "secret" };
        using (TestClient thief = new(host.Realm, login.Session_key))
        {
            // One value is wrong in each try, first the second id and then the password, so each
            // has to be checked by itself. The session key is right both times.
            Assert.Equal(ResultCode_e.RECONNECT,
                thief.Refused<sa_reconnect>(new cq_reconnect { Gameuser_guid = login.Gameuser_guid, Guid2 = login.Guid2 + 1, Passwd = "secret" }));
            Assert.Equal(ResultCode_e.RECONNECT,
                thief.Refused<sa_reconnect>(new cq_reconnect { Gameuser_guid = login.Gameuser_guid, Guid2 = login.Guid2, Passwd = "guess" }));
        }
        using TestClient again = new(host.Realm, login.Session_key);
        // The refused tries must not use up the session, so the right request still works with the
        // same key.
        again.Ask<sa_reconnect>(request);
        Assert.Empty(again.Ask<sa_lobby_characterlist>(s_list).LobbycharacterInfoList);
    }

    [Fact]
    public void A_full_realm_lets_players_wait_and_then_sends_them_away()
    {
        using RealmHost host = new(s => s with { MaxPlayers = 1, MaxWaiting = 2 });
        using TestClient first = new(host.Realm), second = new(host.Realm), third = new(host.Realm), fourth = new(host.Realm);
        first.Login("anna");
        // Sent without waiting for the login's answer, because the only place is taken and a place
        // in the queue comes first.
        second.Send(TestClient.Request("bert", "secret"));
        Assert.Equal(1, second.Expect<sn_waiting_queue>().Order);
        third.Send(TestClient.Request("carl", "secret"));
        Assert.Equal(2, third.Expect<sn_waiting_queue>().Order);
        // Bert and Carl fill the two waiting places, so Dora is refused at once.
        Assert.Equal(ResultCode_e.FRONT_WAITING_QUEUE_FULL, fourth.Refused<sa_auth_login>(TestClient.Request("dora", "secret")));
        first.Ask<sa_auth_logout>(new cq_auth_logout());
        // The queue moves on with the clock. Bert then gets the answer to his first request
        // without asking again, and Carl goes from 2 to 1.
        host.Clock.Advance(TimeSpan.FromSeconds(2));
        Assert.Equal("bert", second.Expect<sa_auth_login>().UserId);
        Assert.Equal(1, third.Expect<sn_waiting_queue>().Order);
    }

    /// <summary>The client disconnects while its password is checked, or soon after.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_gives_up_while_logging_in_takes_no_place(bool isReconnect)
    {
        using RealmHost host = new();
        GameServer game = host.Realm.Game!;
        sa_auth_login login;
        using (TestClient before = new(host.Realm))
            login = before.Login("anna");
        // The first connection must be gone from the list, or Players[0] below could be its
        // player.
        Await(() => game.Players.Count == 0);
        Player player;
        using (TestClient client = new(host.Realm, isReconnect ? login.Session_key : null))
        {
            // The greeting shows that the server has made a player for this connection.
            client.Expect<sq_server_time_sync>();
            player = game.Players[0];
            client.Send(isReconnect ? new cq_reconnect { Gameuser_guid = login.Gameuser_guid, Guid2 = login.Guid2, Passwd = "secret" }
                : TestClient.Request("anna", "secret"));
            // The check may end between two looks, so a finished login counts too. The block then
            // closes the connection at whichever of these points was reached.
            Await(() => player.IsLoggingIn || player.Session is not null);
        }
        Await(() => !player.IsLoggingIn && game.Players.Count == 0);
        // A place still counted here would be lost to the realm for good, as nobody is left to
        // free it.
        Assert.Equal(0, game.Logins.Online);

        // Looks again and again through game.Read, and fails after a minute instead of hanging.
        void Await(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() => game.Read(condition), TimeSpan.FromMinutes(1)));
    }

    /// <summary>After several wrong passwords the player has to wait for half a minute at most, even if the machine's clock is set back.</summary>
    [Fact]
    public void A_clock_that_is_set_back_shuts_nobody_out()
    {
        using RealmHost host = new();
        using (TestClient first = new(host.Realm))
            first.Login("anna");
        using TestClient client = new(host.Realm);
        // Five wrong passwords are enough to start the wait, so after six it is surely running.
        for (int guess = 0; guess < 6; guess++)
            client.Refused<sa_auth_login>(TestClient.Request("anna", "wrong"));
        Assert.Equal(ResultCode_e.SOCIAL_SERVER_BUSY, client.Refused<sa_auth_login>(TestClient.Request("anna", "wrong")));
        // If the wait were kept as a time of day, it would now last for an hour and a half minute.
        // With 31 seconds passed, the login must work.
        host.Clock.Is(host.Clock.GetUtcNow().UtcDateTime.AddHours(-1));
        host.Clock.Pass(31);
        client.Login("anna");
    }

    /// <summary>With a full disk nobody can log in, but players in the game can go on. Once there is room again, everything works without a repair.</summary>
    [Fact]
    public void Nobody_comes_in_while_nothing_can_be_saved()
    {
        using WorldHost worldHost = new();
        using TestClient anna = worldHost.Play("Anna");
        using TestClient stranger = new(worldHost.Host.Realm), thief = new(worldHost.Host.Realm);
        Save(false);
        // Bert would need a new account, while Anna has one and gives the right password. The
        // second round shows that a refused login leaves nothing behind that changes the next
        // answer.
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal(ResultCode_e.DB_ERROR, stranger.Refused<sa_auth_login>(TestClient.Request("Bert", "secret")));
            Assert.Equal(ResultCode_e.DB_ERROR, thief.Refused<sa_auth_login>(TestClient.Request("Anna", "secret")));
        }
        anna.Ask<ardo_msg_area.sa_zone_character_info2>(new ardo_msg_area.cq_zone_character_info());
        // With a full disk a player who walks through a gate stays in the old zone, instead of being stuck between two.
        anna.Tell(new ardo_msg_area.cn_zone_move_unit { Dest_x = 20, Dest_z = 2 });
        worldHost.Pass(5);
        Save(true);
        // Anna steps away from the gate and walks into it again, since the first try has ended
        // with the message about the disk.
        anna.Tell(new ardo_msg_area.cn_zone_move_unit { Dest_x = 14, Dest_z = 2 });
        worldHost.Pass(3);
        Assert.Equal((int)ResultCode_e.DB_ERROR, anna.Expect<ardo_msg_area.sn_showmessage>().Msg_meta_id);
        anna.Tell(new ardo_msg_area.cn_zone_move_unit { Dest_x = 20, Dest_z = 2 });
        worldHost.Pass(3);
        Assert.Equal(RealmHost.Field, WorldHost.EnterZone(anna, 0).Zone);
        stranger.Login("Bert");
        Assert.Empty(stranger.Ask<sa_lobby_characterlist>(s_list).LobbycharacterInfoList);
        anna.Ask<ardo_msg_area.sa_zone_character_info2>(new ardo_msg_area.cq_zone_character_info());
        // A second login of an account ends the first. The refused ones above must not, although
        // their password was right.
        Assert.False(anna.Has(Id_e.sn_kick_out));

        void Save(bool can) => FullDisk.Is(!can, worldHost.Game);
    }

    /// <summary>The server drops characters from memory when nobody plays them. A long cool-down must not be forgotten with them.</summary>
    [Fact]
    public void A_great_skill_rests_on_while_its_character_sleeps()
    {
        using WorldHost worldHost = new();
        GameServer game = worldHost.Game;
        TestClient anna = worldHost.Play("Anna");
        // The first use is allowed and starts a cool-down of an hour.
        Assert.True(Use());
        anna.Dispose();
        worldHost.AwaitPlayers(0);
        // Six minutes are a small part of that hour, so the second use must still be refused.
        worldHost.Clock.Advance(TimeSpan.FromMinutes(6));
        worldHost.Pass(2);
        // Takes away what only weak references still hold, so a character that the server has
        // dropped can't come back from memory by chance.
        GC.Collect();
        Assert.False(Use());

        // Looks the character up by name at each call. A reference kept in the test would hold it
        // in memory and spoil the test.
        bool Use() => game.Read(() => game.Accounts.FindCharacter("Anna")!.Transient<ActionLimits>().Use(1, true, TimeSpan.FromHours(1), game.Now));
    }

    [Fact]
    public void Whoever_closes_the_game_on_a_full_disk_is_gone_all_the_same()
    {
        using WorldHost worldHost = new();
        GameServer game = worldHost.Game;
        TestClient anna = worldHost.Play("Anna");
        using TestClient bert = worldHost.Play("Bert");
        anna.Tell(new ardo_msg_area.cn_zone_move_unit { Dest_x = 6, Dest_z = 2 });
        worldHost.Pass(2);
        // The id has to be read now, because the avatar is gone once Anna has left.
        int body = game.PlayerOf(worldHost.Find("Anna"))!.Avatar!.Id;
        bert.Forget();
        FullDisk.Is(true, game);
        anna.Dispose();
        // Only Bert is left. The failed saving must not keep Anna's player, her body in the zone
        // or her login.
        worldHost.AwaitPlayers(1);
        Assert.Equal([body], bert.Expect<ardo_msg_area.sn_zone_fade_out>().Fade_out_infos.Select(info => info.Fade_out_instant_id));
        Assert.Equal(["Bert"], game.PlayerOf(worldHost.Find("Bert"))!.Avatar!.Zone.Avatars.Select(avatar => avatar.Name));
        Assert.Equal(1, game.Logins.Online);
        FullDisk.Is(false, game);
        using TestClient again = anna.Return(worldHost.Host.Realm);
        Assert.Equal(RealmHost.Town, WorldHost.EnterZone(again, 0).Zone);
    }

    /// <summary>The old connection may still seem alive when the player reconnects. The server's timers must not fail because of that.</summary>
    [Fact]
    public void Old_connection_does_no_harm_after_a_reconnect()
    {
        using WorldHost worldHost = new();
        using TestClient old = worldHost.Play("Anna");
        using TestClient anna = old.Return(worldHost.Host.Realm);
        // The old client is still open while the timers run for 30 seconds, because it is disposed
        // only at the end of the test.
        Assert.Empty(MalformedRequests.Troubles(() => worldHost.Pass(30)));
        Assert.Equal(RealmHost.Town, WorldHost.EnterZone(anna, 0).Zone);
    }

    /// <summary>A client that the account knows can log in at once, even if many others try at the same time.</summary>
    [Fact]
    public void Known_client_can_log_in_during_a_rush()
    {
        using RealmHost host = new();
        sa_auth_login known;
        using (TestClient before = new(host.Realm))
            known = before.Login("anna");
        TestClient[] crowd = [.. Enumerable.Range(0, 150).Select(_ => new TestClient(host.Realm))];
        // Send doesn't wait for an answer, so all 150 logins are under way before Anna comes.
        for (int i = 0; i < crowd.Length; i++)
            crowd[i].Send(TestClient.Request("crowd" + i, "secret"));
        cq_auth_login request = TestClient.Request("anna", "secret");
        // The id from her earlier login is what makes this client a known one.
        request.Guid2 = known.Guid2;
        using TestClient anna = new(host.Realm);
        anna.Ask<sa_auth_login>(request);
        int inside = host.Realm.Game!.Read(() => host.Realm.Game.Logins.Online);
        // Anna herself makes at least one. With at most 75 inside, half of the crowd or more was
        // still waiting when she got her answer, so she has overtaken them.
        Assert.InRange(inside, 1, crowd.Length / 2);
        // The others were only put off: each gets its answer in the end.
        Assert.All(crowd, one => one.Expect<sa_auth_login>());
        Array.ForEach(crowd, one => one.Dispose());
    }

    [Fact]
    public void Maintenance_is_told()
    {
        using RealmHost host = new(s => s with { Maintenance = true });
        using TestClient client = new(host.Realm);
        // The notice comes as an error code inside an ordinary login answer, so Ask is used here
        // and not Refused.
        Assert.Equal((int)ResultCode_e.FRONT_SERVER_CHECKING, client.Ask<sa_auth_login>(TestClient.Request("anna", "secret")).Error_code);
    }

    [Fact]
    public void Malformed_packets_close_the_connection()
    {
        using RealmHost host = new();
        foreach (string hex in new[]
        {
            "0100000066000000" + "00000000" + "00", // an unencrypted login
            "0C00004066000000" + "00112233445566778899AABBCCDDEEFF", // encrypted with an unknown key
            "0500004066000000" + "001122334455667788", // not a multiple of the cipher's block size
            "FFFFFF3F72000000" + "00000000", // longer than the largest packet
        })
        {
            using TestClient client = new(host.Realm);
            // The raw bytes go past the client's own encryption. Each case needs a new connection,
            // because the one before has been closed.
            client.SendBytes(Convert.FromHexString(hex));
            Assert.True(client.IsClosed());
        }
        // A lobby request before the login.
        using TestClient early = new(host.Realm);
        // This request is well formed, but it comes too early, and that closes the connection too.
        // After a login, a request in the wrong place is only refused.
        early.Send(s_list);
        Assert.True(early.IsClosed());
    }

    [Fact]
    public void Silence_ends_a_connection_and_an_answered_clock_keeps_it()
    {
        using RealmHost host = new();
        using TestClient silent = new(host.Realm), awake = new(host.Realm);
        // Eight rounds of 10 seconds make 80 seconds. One client answers each clock message with
        // its number, while the other never answers and is cut off.
        for (int i = 0; i < 8; i++)
        {
            int number = awake.Expect<sq_server_time_sync>().Seq_num;
            awake.Send(new ca_server_time_sync { Seq_num = number });
            awake.Login("anna" + i);
            // Logging out leaves the connection open, so the next account can log in on the same
            // one.
            awake.Ask<sa_auth_logout>(new cq_auth_logout());
            host.Clock.Advance(TimeSpan.FromSeconds(10));
        }
        Assert.True(silent.IsClosed());
        awake.Expect<sq_server_time_sync>();
    }

    [Fact]
    public void A_second_game_joins_the_realm_that_runs()
    {
        using RealmHost host = new();
        using LocalRealm joined = LocalRealm.Start(host.Settings);
        // The host already runs a realm with these settings, so the second start finds it and uses
        // its address instead of opening another.
        Assert.False(joined.IsOwner);
        Assert.Equal(host.Realm.Address, joined.Address);
        // The text form of an address must leave out the packet key, so that it can be shown or
        // logged without giving the key away.
        Assert.DoesNotContain(joined.Address.PacketKey, joined.Address.ToString());
        using TestClient client = new(joined);
        client.Login("anna");
    }
}
