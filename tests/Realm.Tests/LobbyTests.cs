/*
 * Manages characters from the lobby, before any of them enters the world: making, listing,
 * reserving for deletion and restoring. Requests go through test clients to a realm of the test's
 * own, while the test reaches into the game directly for states that the lobby can't bring about,
 * such as a guild or filled skill slots. The deletion test depends on its order, since each step
 * starts from the state and the clock that the step before has left.
 */
using ardo_define;
using ardo_msg_auth;
using ardo_msg_lobby;
using ardo_msg_social;
using result_code;
using Xunit;

namespace Ardo.Tests;

public sealed class LobbyTests : IDisposable
{
    /// <summary>
    /// The test runner makes a new object for each test, so names and characters of one test can't
    /// get in the way of another.
    /// </summary>
    readonly RealmHost m_host = new();

    public void Dispose() => m_host.Dispose();

    /// <summary>
    /// A valid wish unless the caller changes it. The client claims 5,000,000 gold from the mini
    /// game, but the answer grants only 1000, so the claim must not be taken at its word.
    /// </summary>
    static cq_lobby_add_character Wish(string name, int meta = RealmHost.Warrior, JobType_e job = JobType_e.Warrior) => new()
    {
        AddCharacterInfo = new() { Name = name, Meta_id = meta, JobType = job, HairColorIndex = 3, Default_equip_items = [RealmHost.Helmet, RealmHost.Armour] },
        Mini_game_reward_gold = 5_000_000,
    };

    [Fact]
    public void A_character_is_made_kept_deleted_and_restored()
    {
        long id;
        using (TestClient client = new(m_host.Realm))
        {
            Assert.Equal(1, client.Expect<sq_server_time_sync>().Seq_num);
            client.Login("anna");
            Assert.Empty(client.Ask<sa_lobby_characterlist>(new cq_lobby_characterlist()).LobbycharacterInfoList);
            // The spaces around the name are cut off, as the next check shows.
            sa_lobby_add_character made = client.Ask<sa_lobby_add_character>(Wish(" Brenna "));
            Assert.Equal(("Brenna", 1, 3, 30, 1000),
                (made.AddLobbyCharacterInfo.Name, made.AddLobbyCharacterInfo.Level, made.AddLobbyCharacterInfo.HairColorIndex,
                    made.AddLobbyCharacterInfo.Energy, made.Mini_game_reward_gold));
            id = made.AddLobbyCharacterInfo.Db_id;
            Assert.Equal(2, client.Ask<sa_auth_logout>(new cq_auth_logout { Flag = 2 }).Flag);
        }

        // After the restart the character can only come from what was saved.
        m_host.Restart();
        using TestClient again = new(m_host.Realm);
        again.Login("anna");
        LobbyCharacterInfo kept = Assert.Single(List(again));
        Assert.Equal((id, "Brenna", 0L), (kept.Db_id, kept.Name, kept.Delete_request_date));

        // Union skills are listed by slot, however late a slot was filled.
        Ardo.Realm.Accounts.Character brenna = m_host.Realm.Game!.Accounts.FindCharacter(id)!;
        m_host.Realm.Game.Do(() => brenna.Get<Ardo.Realm.Skills.EquippedUnionSkills>().Slots = new()
        {
            [unionskill_meta.EquipSlotType_e.Slot_3] = 5, [unionskill_meta.EquipSlotType_e.Slot_2] = 3,
        });
        // The first slot is empty and still takes its place in the list, as 0.
        Assert.Equal([0, 3, 5], Assert.Single(List(again)).Equip_unionskill_infos);

        // Nothing has been reserved yet, so there is nothing to cancel, and deleting at once isn't
        // offered.
        Assert.Equal(ResultCode_e.FRONT_DELETE_NOT_WAITING, again.Refused<sa_lobby_delete_character>(Deletion(id, delete_e.CANCEL)));
        Assert.Equal(ResultCode_e.FRONT_DELETE_INVALID_TYPE, again.Refused<sa_lobby_delete_character>(Deletion(id, delete_e.JUST)));
        Ardo.Realm.Guilds.GuildMembership guild = brenna.Get<Ardo.Realm.Guilds.GuildMembership>();
        // A guild member can't be deleted, so the membership is set by hand and taken away again
        // before the real reservation.
        m_host.Realm.Game.Do(() => guild.Guild = 7);
        Assert.Equal(ResultCode_e.FRONT_DELETE_GUILD_MEMBER, again.Refused<sa_lobby_delete_character>(Deletion(id, delete_e.RESERVE)));
        m_host.Realm.Game.Do(() => guild.Guild = 0);
        Assert.True(again.Ask<sa_lobby_delete_character>(Deletion(id, delete_e.RESERVE)).Delete_request_date > 0);
        // A reservation waits for more than 11 and at most 12 hours. Until then the character
        // stays in the list with its date, and cancelling sets the date back to 0. The second
        // reservation is left to run out.
        m_host.Clock.Advance(TimeSpan.FromHours(11));
        Assert.True(Assert.Single(List(again)).Delete_request_date > 0);
        Assert.Equal(0, again.Ask<sa_lobby_delete_character>(Deletion(id, delete_e.CANCEL)).Delete_request_date);
        again.Ask<sa_lobby_delete_character>(Deletion(id, delete_e.RESERVE));
        m_host.Clock.Advance(TimeSpan.FromHours(12));
        Assert.Empty(List(again));
        // The deleted character's name can be used again.
        again.Ask<sa_lobby_add_character>(Wish("Brenna"));
    }

    /// <summary>
    /// A client on its way to the lobby may still send requests that need a character in the world. They are refused, but the connection stays.
    /// </summary>
    [Fact]
    public void Who_asks_in_the_lobby_for_something_of_the_world_keeps_the_line()
    {
        using TestClient client = new(m_host.Realm);
        client.Login("anna");
        Assert.Equal(ResultCode_e.IS_NOT_ZONE, client.Refused<sa_social_list>(new cq_social_list()));
        // An answer to this request shows that the refusal hasn't closed the connection.
        Assert.Empty(List(client));
    }

    static cq_lobby_delete_character Deletion(long id, delete_e type) => new() { Character_db_id = id, Type = type };

    static List<LobbyCharacterInfo> List(TestClient client) =>
        client.Ask<sa_lobby_characterlist>(new cq_lobby_characterlist()).LobbycharacterInfoList;

    [Fact]
    public void Wishes_are_checked()
    {
        using TestClient anna = new(m_host.Realm), bert = new(m_host.Realm);
        anna.Login("anna");
        bert.Login("bert");
        // This name belongs to Anna's account, but Bert is refused it below in another case, so
        // names are unique across the whole realm.
        long id = anna.Ask<sa_lobby_add_character>(Wish("Brenna")).AddLobbyCharacterInfo.Db_id;

        // Without a chosen outfit the character gets the class's default one.
        cq_lobby_add_character bare = Wish("Bare");
        bare.AddCharacterInfo.Default_equip_items = [];
        Assert.NotEmpty(anna.Ask<sa_lobby_add_character>(bare).AddLobbyCharacterInfo.Default_equip_items);
        cq_lobby_add_character stolen = Wish("Thief");
        stolen.AddCharacterInfo.Default_equip_items = [999];
        // Each wish breaks one rule, so the code shows which check caught it: two letters are too
        // few and 17 too many, and the warrior's class doesn't go with the archer's job. The empty
        // request has no character data at all and must be answered like the others.
        foreach ((cq_lobby_add_character wish, ResultCode_e code) in new[]
        {
            (Wish("brenna"), ResultCode_e.FRONT_DUP_NAME),
            (Wish("wenna"), ResultCode_e.FRONT_DUP_NAME), // the name of a bot
            (Wish("Bo"), ResultCode_e.FRONT_PC_NAME_LENGTH),
            (Wish(new string('x', 17)), ResultCode_e.FRONT_PC_NAME_LENGTH),
            (Wish("two words"), ResultCode_e.ADD_CHARACTER),
            (Wish("line\nfeed"), ResultCode_e.ADD_CHARACTER),
            (Wish("Closed", 2, JobType_e.Archer), ResultCode_e.ADD_CHARACTER),
            (Wish("WrongJob", job: JobType_e.Archer), ResultCode_e.ADD_CHARACTER),
            (Wish("NoClass", 77), ResultCode_e.ADD_CHARACTER),
            (stolen, ResultCode_e.ADD_CHARACTER),
            (new cq_lobby_add_character(), ResultCode_e.INVALID_PARAMETER),
        })
            Assert.Equal(code, bert.Refused<sa_lobby_add_character>(wish));
        // Bert names a character that exists but belongs to Anna, so the id alone must not be
        // enough.
        Assert.Equal(ResultCode_e.FRONT_DELETE_INVALID_DBID, bert.Refused<sa_lobby_delete_character>(Deletion(id, delete_e.RESERVE)));

        // Bert has no character yet, because all his wishes were refused. This fills exactly the
        // slots that the configuration allows, and the next one is too many.
        for (int i = 0; i < m_host.Settings.Data!.Config.character_slot_max_count; i++)
            bert.Ask<sa_lobby_add_character>(Wish("Number" + i));
        Assert.Equal(ResultCode_e.FORNT_ADD_CHARACTER_MAX_OVER, bert.Refused<sa_lobby_add_character>(Wish("OneMore")));
    }
}
