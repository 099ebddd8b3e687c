using ardo_msg_area;
using ardo_msg_rank;
using item_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Realm.Progression;

/// <summary>Handles requests to inspect another character, to change the player's own profile text, and to change a name.</summary>
public sealed class Profiles(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_zone_other_character_info>(Inspect);
        handlers.On<cq_zone_update_pc_profile>(Introduce);
        handlers.On<cq_change_name>(ChangeName);
    }

    void Inspect(Player player, cq_zone_other_character_info request)
    {
        Avatar? other = request.Unit_instant_id != 0
            ? player.Avatar?.Zone.Find(request.Unit_instant_id) as Avatar
            : server.Accounts.FindCharacter(request.Pc_db_id) is { } character ? server.PlayerOf(character)?.Avatar ?? OfflineAvatar(character) : null;
        if (other is null)
        {
            player.Refuse<sa_zone_other_character_info2>(ResultCode_e.CHARACTER_NOT_FOUND);
            return;
        }
        player.Send(new sa_zone_other_character_info2
        {
            Unit_instant_id = other.Id,
            CharacterInfo = other.Character == player.Session!.Character ? CharacterInfoBuilder.Of(other) : CharacterInfoBuilder.ForOthers(other),
            Costumes_count = other.Character.Get<Costumes.CostumeState>().Owned.Count,
            Growth_info = GrowthPoints.Of(other.Character, server.Data),
        });
        player.Send(new sn_other_rank_infos { Other_pc_db_id = other.Character.Id, Rank_infos = server.Get<Rankings.Rankings>().RecordsOf(other.Character) });
    }

    /// <summary>Creates an avatar of a character who isn't in the world, so that it can be inspected.</summary>
    Avatar? OfflineAvatar(Character character)
    {
        if (server.Data.Find<unit_data>(server.Get<Social.CharacterDirectory>().UnitOf(character)) is not { } row)
            return null;
        // The avatar is in no zone; only its appearance and stats are read.
        Avatar avatar = new(0, row, null!, default, Player.CreateBot(character.Account!, character), character)
        {
            CombatStats = Stats.Of(character, server.Data), Spirit = new(server.Data.Config.spirit),
        };
        Stats.Recalculate(avatar, server.Data);
        avatar.Hp = avatar.MaxHp;
        server.Get<Guilds.GuildTags>().Prepare(avatar);
        if (server.Data.Find<character_meta.character_data>(character.MetaId) is { } kind)
            Skills.SkillState.Show(character, kind, avatar.Variables);
        return avatar;
    }

    static void Introduce(Player player, cq_zone_update_pc_profile request)
    {
        string text = request.Pc_profile?.Introduce?.Trim() ?? "";
        if (text.Length > ardo_defineConstants.PROFILE_INTRODUCE_MAX || text.Any(char.IsControl))
        {
            player.Refuse<sa_zone_update_pc_profile>(ResultCode_e.PROFILE_INTRODUCE_LENGTH);
            return;
        }
        player.Session!.Character!.Get<ProfileState>().Introduction = text;
        player.Send(new sa_zone_update_pc_profile());
    }

    /// <summary>Changes a name in two steps. Each step checks the name, since another player may take it between the steps.</summary>
    void ChangeName(Player player, cq_change_name request)
    {
        (ChangeNameType kind, ChangeNameStepType step, string name) = ((ChangeNameType)request.Type, (ChangeNameStepType)request.Step_type, request.Name ?? "");
        if (kind == ChangeNameType.GUILD)
        {
            server.Get<Guilds.GuildManagement>().Rename(player, step, name, request.Item_db_id);
            return;
        }
        // A character that is due for deletion may still have the name.
        server.Get<Lobby.CharacterList>().DeleteDueCharacters(player.Account!);
        Character character = player.Session!.Character!;
        ResultCode_e? problem = kind != ChangeNameType.PC ? ResultCode_e.INVALID_PARAMETER
            : step == ChangeNameStepType.cancel ? null
            : NameRules.Check(name, server, character.Name);
        if (problem is null && step == ChangeNameStepType.proc
            && !Pay(character, request.Item_db_id, ItemType_e.NameChangeTicket, server.Data.Config.change_character_name_price))
            problem = ResultCode_e.DIAMOND_LACK;
        if (player.Refuse<sa_change_name>(problem))
            return;
        if (step == ChangeNameStepType.proc)
        {
            server.Accounts.Rename(character, name);
            ShowAnew(player.Avatar);
            server.Get<Social.Friends>().ShowName(character);
            if (server.Get<Social.Parties>() is var parties && parties.ShownTo(character) is { } party)
                parties.Tell(party);
        }
        player.Send(new sa_change_name { Type = kind, Step_type = step, Name = name });
    }

    /// <summary>Pays for a new name with a ticket of this kind, or with diamonds if <paramref name="ticket"/> is 0.</summary>
    internal bool Pay(Character character, long ticket, ItemType_e kind, int diamonds)
    {
        if (ticket == 0)
            return server.Wallet.Pay(character, Price.Diamond(diamonds));
        return character.Items.Find(ticket) is { } item && server.Data.Find<item_data>(item.MetaId)?.Item_type == kind
            && server.Inventory.Take(character, item, 1) is not null;
    }

    /// <summary>Makes other clients load the avatar again, since they are sent its name only when it comes into sight.</summary>
    static void ShowAnew(Avatar? avatar)
    {
        foreach (Avatar other in avatar?.Zone.Avatars.Where(other => other.VisibleUnits.Remove(avatar)) ?? [])
            other.Player.Send(new sn_zone_fade_out { Fade_out_infos = [new() { Fade_out_instant_id = avatar!.Id, Remove_type = RemoveType_e.Fade }] });
    }
}
