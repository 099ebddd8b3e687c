/*
 * Checks what a player finds again after being away: the character's state in a running match, the
 * payment for a run that the server lost, the logout date, and deeds that were reported meanwhile.
 * The tests change the game's state inside Game.Do and let game time go by with Pass. Visit
 * supplies a run that does nothing by itself, and Return brings Anna back into it in one of three
 * ways. One more test checks that a player who keeps applying to a party and leaving it can't
 * flood its owner with updates.
 */
using ability_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_lobby;
using ardo_msg_party;
using buff_meta;
using Xunit;
using zone_meta;

namespace Ardo.Tests;

/// <summary>A character that enters a zone again after a reconnect or a new login has the same health, buffs and cool-downs as before.</summary>
public sealed class RejoinTests : WorldHost
{
    /// <summary>
    /// Used as the ID of both the buff and the ability, and the buff's level data points to the
    /// ability by it.
    /// </summary>
    const int Daze = 1;

    public RejoinTests()
    {
        GameData data = Host.Settings.Data!;
        data.With(
            new ability_data { Meta_id = Daze, AbilityType01 = StatType_e.State_Stun, Value01 = 1 },
            new buff_data
            {
                Meta_id = Daze, BuffFunction = BuffFunction_e.Paramater, Result_type = BuffResultType.Debuff,
                Level_data_list = [new() { Duration_time = 20_000, Ability_meta_id = Daze }],
            });
    }

    /// <summary>
    /// Return compares the first and the last of these texts literally, and treats other text as a
    /// new connection.
    /// </summary>
    public static TheoryData<string> Ways => ["asks to come in again", "has a new line", "has a new game"];

    [Theory]
    [MemberData(nameof(Ways))]
    public void Coming_in_anew_raises_nobody_and_takes_nothing_off(string way)
    {
        // Anna's client is replaced below, which C# doesn't allow for a using variable, so the
        // test disposes of it by hand at the end.
        TestClient anna = Play("Anna");
        using TestClient bert = Play("Bert");
        Visit run = Start("Anna", "Bert");
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        Pass(1);
        // Looks the avatar up anew on each call, because entering the zone again creates another
        // object for the same character.
        Avatar Body(string name) => run.Present.Single(avatar => avatar.Name == name);
        Game.Do(() =>
        {
            Avatar body = Body("Anna");
            Game.Get<SkillBuffs>().Attach(body, body, Daze);
            // Return lets one second go by, so about 14 seconds of this cool-down and 19 of the
            // stun are left when they are checked.
            body.Ready[RealmHost.Slash] = Game.Now.AddSeconds(15);
            (body.Hp, body.Totals.DamageDealt) = (77, 500);
        });
        Avatar before = Body("Anna");
        anna = Return(anna, way);
        Avatar after = Body("Anna");
        Assert.NotSame(before, after);
        Assert.Equal((77, true, 500, true), (after.Hp, after.IsStunned, after.Totals.DamageDealt, after.Ready.ContainsKey(RealmHost.Slash)));
        // The client that returned must hear of the buff again, under the ID of the new avatar.
        Assert.Equal(after.Id, anna.Latest<ardo_msg_buff.sn_buff_attach>().UnitInstantId);
        // Together with the second in Return this exceeds the buff's 20 seconds, so a stun that
        // was taken over still has to end.
        Pass(25);
        Assert.False(after.IsStunned);

        // A dead character stays dead until it is revived by the match's own rules.
        Game.Do(() =>
        {
            after.Hp = 0;
            run.RaiseLater(after.Character);
        });
        anna = Return(anna, way);
        // Only one of the ten seconds until the revival has passed. The next 12 exceed them, and
        // the revival has to reach the avatar that was created in the meantime.
        Assert.True(Body("Anna").IsDead);
        Pass(12);
        Assert.Equal((false, 2), (Body("Anna").IsDead, run.People.Count));
        anna.Dispose();
    }

    [Fact]
    public void What_is_paid_for_a_run_comes_back_only_if_the_realm_ends_before_it()
    {
        TestClient anna = Play("Anna");
        long id = Find("Anna").Id;
        // The order matters. The lost run gives the 20 gold back (50, 30, 50), so the second round
        // starts with 50 again and stays at 30, because its run had ended before the restart.
        foreach (bool isLost in new[] { true, false })
        {
            Visit run = Start("Anna");
            EnterZone(anna, 0);
            Game.Do(() =>
            {
                Character character = run.People.Single();
                Price price = Price.Gold(20);
                Assert.True(Game.Wallet.Pay(character, price));
                Game.Get<RunRegistry>().NotePayment(character, price);
                if (!isLost)
                    run.End();
            });
            anna.Dispose();
            Host.Restart();
            anna = new(Host.Realm);
            anna.Login("Anna");
            Assert.Equal(RealmHost.Town, EnterZone(anna, id).Zone);
            Assert.Equal(isLost ? 50 : 30, Find("Anna").Gold);
        }
        anna.Dispose();
    }

    [Fact]
    public void Who_only_closes_his_game_has_played()
    {
        Play("Anna").Dispose();
        Host.Restart();
        using TestClient anna = new(Host.Realm);
        anna.Login("Anna");
        Assert.NotEmpty(Assert.Single(anna.Ask<sa_lobby_characterlist>(new cq_lobby_characterlist()).LobbycharacterInfoList).Logout_date);
    }

    [Fact]
    public void What_is_done_while_the_line_is_broken_counts_on_the_return()
    {
        TestClient anna = Play("Anna");
        List<int> counted = [];
        Game.Do(() => Game.DeedReported += (_, deed, id, count) =>
        {
            // Deed 7 done twice is noted as 14. Other categories are left out, so that they can't
            // disturb the count.
            if (deed == QuestCategory_e.EventDungeon)
                counted.Add(id * count);
        });
        anna.Dispose();
        AwaitPlayers(0);
        Game.Do(() => Game.ReportDeed(Game.Accounts.FindCharacter("Anna")!, QuestCategory_e.EventDungeon, 7, 2));
        // The deed is held back while Anna is offline, and is reported only when she has returned.
        Assert.Empty(counted);
        anna = anna.Return(Host.Realm);
        // The second entry shows that the deed isn't reported again: the list stays at one 14.
        for (int i = 0; i < 2; i++)
        {
            EnterZone(anna, 0);
            Pass(1);
            Assert.Equal([14], counted);
        }
        anna.Dispose();
    }

    [Fact]
    public void Nobody_is_flooded_by_somebody_who_comes_and_goes()
    {
        using TestClient anna = Play("Anna"), liar = Play("Liar");
        anna.Tell(new cq_party_create());
        long party = anna.Latest<sn_party_update>().Info.Party_instance_id;
        anna.Forget();
        for (int i = 0; i < 200; i++)
        {
            liar.Send(new cq_party_apply { Party_instant_id = party });
            liar.Send(new cq_party_leave());
        }
        liar.Tell(new cq_party_leave());
        anna.Tell(new cn_zone_stop_unit());
        // Of 200 applications at least one must show, or the test would prove nothing, but 40
        // updates are the limit.
        Assert.InRange(anna.Arrived.Count(id => id == Id_e.sn_party_update), 1, 40);
        // After a second the client can send requests again.
        Pass(1);
        liar.Forget();
        liar.Tell(new cq_party_create());
        Assert.True(liar.Has(Id_e.sn_party_update) || Game.Get<Ardo.Realm.Social.Parties>().Of(Find("Liar")) is not null);
    }

    TestClient Return(TestClient client, string way)
    {
        // The ID is needed only after a new login. Zero stands for the other two ways, and the
        // checks below rely on that.
        long id = way == "has a new game" ? Find("Anna").Id : 0;
        if (way != "asks to come in again")
        {
            client.Dispose();
            // Bert stays connected, so one player is left once the realm has noticed that Anna is
            // gone. Without this wait she could return before that.
            AwaitPlayers(1);
            client = id == 0 ? client.Return(Host.Realm) : new(Host.Realm);
        }
        if (id != 0)
            client.Login("Anna");
        EnterZone(client, id);
        Pass(1);
        return client;
    }

    /// <summary>
    /// The characters must exist already, so Play has to come before this for each name.
    /// </summary>
    Visit Start(params string[] people) => Game.Read(() => new Visit(Game, people.Select(name => Game.Accounts.FindCharacter(name)!)));

    /// <summary>A dungeon or match in which nothing happens by itself.</summary>
    sealed class Visit(GameServer server, IEnumerable<Character> people) : Run(server, server.Data.Find<zone_data>(RealmHost.Town)!, people)
    {
        public void RaiseLater(Character character) => ReviveAfter(TimeSpan.FromSeconds(10), character, avatar => Revival.ReviveAt(avatar, StartOf(character)));

        /// <summary>
        /// The match starts without a countdown, and no other step can run out during a test.
        /// </summary>
        protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step == Event_Zone_Step_e.CountDown ? TimeSpan.Zero : TimeSpan.FromMinutes(30);

        protected override void Tell(IEnumerable<Avatar> whom) { }

        protected override void Finish() { }
    }
}
