/*
 * Sends the server messages that an honest client wouldn't send and checks that they gain nothing.
 * Each entry of s_lies becomes one test case, which runs its method on a fresh instance with its
 * own world. Several cases need a second character on the same account, which AddTwin puts there
 * directly. State of the game is read and changed only through Do or Read, or looked up between
 * messages.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Schema;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_event;
using ardo_msg_lobby;
using ardo_msg_skill;
using ardo_msg_social;
using result_code;
using Xunit;

namespace Ardo.Tests;

/// <summary>
/// False messages that a manipulated client could send. None of them may bring its player an advantage. Each cheat that is found gets an entry here.
/// </summary>
public sealed class CheatTests() : WorldHost(GuildWorld.Make())
{
    /// <summary>
    /// The key is the name of the test case and its argument. The dictionary is static, so the
    /// method gets the test instance handed in.
    /// </summary>
    static readonly Dictionary<string, Action<CheatTests>> s_lies = new()
    {
        ["Somebody speaks to me, says whoever strikes"] = tests => tests.SaysThatSomebodySpeaks(),
        ["Delete whom I play"] = tests => tests.DeletesWhomHePlays(),
        ["Goodbye, says the game that was there before"] = tests => tests.SaysGoodbyeForAnother(),
        ["I am my own friend"] = tests => tests.BefriendsHimself(),
        ["We are two who play, says one"] = tests => tests.PlaysTwoAtOnce(),
        ["We are two in this guild, says one"] = tests => tests.SharesTwice(),
    };

    public static IEnumerable<object[]> Lies => s_lies.Keys.Select(lie => new object[] { lie });

    [Theory]
    [MemberData(nameof(Lies))]
    public void Cheating_requests_gain_nothing(string lie) => s_lies[lie](this);

    void SaysThatSomebodySpeaks()
    {
        // Enough health for twenty rounds, so that neither side's death ends the fight early. It
        // has to be set before the player enters.
        foreach (int body in new[] { 1, 2 })
            Game.Data.Find<abilitygroup_meta.abilitygroup_data>(body)!.Maxhp = 100_000;
        using TestClient liar = Play("Liar", zone: RealmHost.Field);
        liar.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
        Pass(9);
        int foe = Variables(See(liar, 300))[Wire.SyncVar.UNIT_INSTANT_ID];
        // An NPC stands near, so a dialogue would be possible.
        Game.Do(() => Game.Players[0].Avatar!.Zone.SpawnNear(200, new(9, 0, 9), 0));
        int before = HpOf();
        for (int i = 0; i < 20; i++)
        {
            liar.Tell(new cn_skill_shot { Skill_meta_id = RealmHost.Blow, Target_instant_id = foe, Dst_x = 8, Dst_z = 8 });
            // Sent between the shot and its hit. If the claimed dialogue protected the player, he
            // could strike without being struck.
            liar.Tell(new cn_event_npc_dialogue_start());
            liar.Tell(Hit(RealmHost.Blow, foe));
            Pass(1);
        }
        // The player must have lost health, which shows that the foe still hits him, and he must
        // be alive.
        Assert.InRange(HpOf(), 1, before - 1);

        int HpOf() => Game.Read(() => Game.Players[0].Avatar!.Hp);
    }

    void DeletesWhomHePlays()
    {
        using TestClient liar = Play("Liar");
        long id = Find("Liar").Id;
        Assert.Equal(ResultCode_e.FRONT_DELETE_INVALID_TYPE,
            liar.Refused<sa_lobby_delete_character>(new cq_lobby_delete_character { Character_db_id = id, Type = delete_e.RESERVE }));
        // An older version of the server allowed the deletion of a character that is being played. Such a character must be removed from the game.
        Game.Do(() => Game.Accounts.FindCharacter(id)!.DeleteRequestDate = 1);
        Assert.Empty(liar.Ask<sa_lobby_characterlist>(new cq_lobby_characterlist()).LobbycharacterInfoList);
        Assert.Equal((null, null), (Game.Players[0].Avatar, Game.Players[0].Session!.Character));
    }

    void SaysGoodbyeForAnother()
    {
        using TestClient before = Play("Liar");
        (Player old, Character character) = (Game.Players[0], Find("Liar"));
        Session session = old.Session!;
        using TestClient now = Play("Liar", character.Id);
        Game.Do(() =>
        {
            // The old connection's logout arrives after another client has taken over the character.
            old.Session = session;
            Game.Handlers.TryRun(old, Id_e.cq_auth_logout, new cq_auth_logout().ToBytes(), Game.Now);
            Assert.NotNull(Game.PlayerOf(character)?.Avatar);
        });
        Assert.NotNull(Game.PlayerOf(character)?.Avatar);
    }

    void BefriendsHimself()
    {
        using TestClient liar = Play("Liar");
        // The twin belongs to the same account and must not be accepted as a friend.
        Assert.Equal(ResultCode_e.CHARACTER_NOT_FOUND, liar.Refused<sa_add_social>(new cq_add_social { Target_pc_db_id = AddTwin() }));
    }

    void PlaysTwoAtOnce()
    {
        using TestClient liar = Play("Liar");
        long own = Find("Liar").Id, twin = AddTwin();
        // Five rounds of 80 seconds are 400 seconds, about 6.7 minutes. If both characters earned
        // the whole time, the sum would be about 13.3 and over the limit of 7.
        for (int i = 0; i < 5; i++)
        {
            Pass(40);
            liar.Tell(new ca_server_time_sync());
            EnterZone(liar, twin);
            Pass(40);
            liar.Tell(new ca_server_time_sync());
            EnterZone(liar, own);
        }
        Game.Do(() => Assert.InRange(new[] { own, twin }.Sum(id => Game.Accounts.FindCharacter(id)!.Get<Realm.Commerce.PlayTimeState>().Played.TotalMinutes),
            0, 7));
    }

    void SharesTwice()
    {
        using TestClient liar = Play("Liar");
        long twin = AddTwin();
        Game.Do(() =>
        {
            Guild guild = Game.Get<GuildRegistry>().Add("Moths");
            foreach (long id in new[] { Game.Accounts.FindCharacter("Liar")!.Id, twin })
                Game.Get<GuildMembers>().Enter(guild, Game.Accounts.FindCharacter(id)!, ardo_define_guild.GuildMemberGrade_e.Normal);
            Game.Get<GuildStorage>().Put(guild, RealmHost.Potion, 2, ardo_define_guild.GuildItemSrc_e.GuildQuest);
            long[] before = Held();
            Game.Get<GuildStorage>().Share(guild);
            // Two characters of one account count as one member: Liar gets both potions and the
            // twin none. Two shares would give 1 and 1. Only the difference counts, as a character
            // may already hold potions.
            Assert.Equal([2, 0], Held().Zip(before).Select(held => held.First - held.Second));

            long[] Held() => [.. new[] { Find("Liar"), Find("Twin") }.Select(one => Inventory.CountOf(one, RealmHost.Potion))];
        });
    }

    /// <summary>Adds another character to the same account and returns its id.</summary>
    long AddTwin()
    {
        long id = 0;
        Game.Do(() =>
        {
            Account account = Game.Accounts.FindCharacter("Liar")!.Account!;
            Character twin = new() { Name = "Twin", MetaId = RealmHost.Warrior, Hp = 1, ZoneId = RealmHost.Town };
            Game.Accounts.Add(account, twin);
            // The id is read after Add, and Do has finished when it returns, so the caller gets
            // the twin's real id.
            id = twin.Id;
        });
        return id;
    }
}
