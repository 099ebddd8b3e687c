using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_lobby;
using ardo_msg_skill;
using Xunit;

namespace Ardo.Tests;

/// <summary>A server into whose zones test clients can log in. Base of the tests that need one.</summary>
public class WorldHost : IDisposable
{
    internal WorldHost(RealmHost? host = null) => Host = host ?? new();

    internal WorldHost(GameData data)
        : this(new RealmHost(settings => settings with { Data = data }))
    {
    }

    internal RealmHost Host { get; }

    internal TestClock Clock => Host.Clock;

    internal GameServer Game => Host.Realm.Game!;

    public virtual void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
    }

    internal TestClient Play(string user, long character = 0, int zone = RealmHost.Town) => Play(user, out _, character, zone);

    /// <summary>Logs in, creates a character if none is given, and enters the zone.</summary>
    internal TestClient Play(string user, out CharacterInfo2 self, long character = 0, int zone = RealmHost.Town)
    {
        TestClient client = new(Host.Realm);
        client.Login(user);
        if (character == 0)
        {
            character = client.Ask<sa_lobby_add_character>(new cq_lobby_add_character
            {
                AddCharacterInfo = new() { Name = user, Meta_id = RealmHost.Warrior, JobType = JobType_e.Warrior, HairColorIndex = 7 },
            }).AddLobbyCharacterInfo.Db_id;
        }
        self = EnterZone(client, character).Self;
        if (zone == RealmHost.Field)
        {
            client.Tell(new cn_zone_move_unit { Dest_x = 20, Dest_z = 2 });
            Pass(5);
            self = EnterZone(client, 0).Self;
        }
        return client;
    }

    /// <summary>Returns the character's data on the server.</summary>
    internal Character Find(string name) => Game.Read(() => Game.Accounts.FindCharacter(name))!;

    /// <summary>Returns the avatar of a character whose player is in a zone.</summary>
    internal Avatar AvatarOf(string name) => Game.Read(() => Game.PlayerOf(Game.Accounts.FindCharacter(name)!)!.Avatar)!;

    /// <summary>Gives an item to a character and returns the ID of its stack; 0 if the character hasn't got it.</summary>
    internal long Give(Character character, int item, int count = 1)
    {
        Game.Do(() => Game.Inventory.Give(character, item, count));
        return character.Items.LastOrDefault(one => one.MetaId == item)?.Id ?? 0;
    }

    internal int Power(Character character) => Stats.Power(character, Game.Data);

    internal static (int Zone, CharacterInfo2 Self) EnterZone(TestClient client, long character)
    {
        int zone = client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = character }).Zone_meta_id;
        client.Send(new cq_zone_character_info());
        CharacterInfo2 self = client.Expect<sa_zone_character_info2>().CharacterInfo;
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        return (zone, self);
    }

    internal static Dictionary<SyncVar, int> Variables(CharacterInfo2 self) =>
        BitMask.BitMaskOptimized(self.Sync_var_size, self.Sync_var_mask, self.Sync_var_values);

    internal static Dictionary<SyncVar, int> Variables(fade_in_info unit) =>
        BitMask.BitMaskOptimized(unit.Sync_var_size, unit.Sync_var_mask, unit.Sync_var_values);

    /// <summary>Begins a skill and reports its first hit, with far more damage than possible.</summary>
    internal static void Strike(TestClient client, int skill, int target)
    {
        client.Tell(new cn_skill_shot { Skill_meta_id = skill, Target_instant_id = target, Dst_x = 8, Dst_z = 8 });
        client.Tell(Hit(skill, target));
    }

    internal static cn_skill_hit Hit(int skill, int target) => new()
    {
        SkillMetaId = skill,
        HitInfos = [new() { DefenderInstantId = target, Damage = 1_000_000 }, new() { DefenderInstantId = target }, new() { DefenderInstantId = 123456 }],
    };

    internal static fade_in_info See(TestClient client, int unitMetaId)
    {
        while (true)
        {
            fade_in_info? found = client.Expect<sn_zone_fade_in>().Fade_in_units.Find(u => Variables(u)[SyncVar.UNIT_META_ID] == unitMetaId);
            if (found is not null)
                return found;
        }
    }

    internal void Pass(double seconds) => Clock.Pass(seconds);

    /// <summary>Logs out and closes the client, as a player does.</summary>
    internal void Close(TestClient client)
    {
        int left = Game.Players.Count - 1;
        client.Ask<ardo_msg_auth.sa_auth_logout>(new ardo_msg_auth.cq_auth_logout());
        client.Dispose();
        AwaitPlayers(left);
    }

    /// <summary>Waits until the server has this number of players and has handled their coming and going.</summary>
    internal void AwaitPlayers(int count)
    {
        Assert.True(SpinWait.SpinUntil(() => Game.Players.Count == count, TimeSpan.FromMinutes(1)));
        Game.Do(() => { });
    }
}
