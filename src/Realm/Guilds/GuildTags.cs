using Ardo.Wire;
using ardo_define_guild;
using ardo_msg_area;

namespace Ardo.Realm.Guilds;

/// <summary>Shows the name and emblem of a character's guild above the character and in lists.</summary>
public sealed class GuildTags(GameServer server) : IFeature
{
    static readonly GuildTag s_none = new(0, "", 0, 0);

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    public GuildTag Of(Character character) => Of(character.Get<GuildMembership>().Guild);

    /// <summary>Returns the tag of a guild by its id.</summary>
    public GuildTag Of(long guild) =>
        guild != 0 && Guilds.Known.TryGetValue(guild, out GuildInfoMinimal? known) ? new(guild, known.Name, known.Emblem, known.Level) : s_none;

    /// <summary>Sets a character's guild tag before it appears in a zone.</summary>
    internal void Prepare(Avatar avatar) => Prepare(avatar, avatar.Character.Get<GuildMembership>().Guild);

    /// <summary>Sets the tag of the given guild instead of the character's own. Used for bots that fight for another guild.</summary>
    internal void Prepare(Avatar avatar, long guild)
    {
        GuildTag sign = Of(guild);
        (avatar.GuildName, avatar.AllianceName) = (sign.Name, AllianceOf(sign)?.Name ?? "");
        foreach ((SyncVar variable, int value) in Variables(avatar.Character, sign))
            avatar.Variables[variable] = value;
    }

    /// <summary>Updates a character's guild tag for all players who see it.</summary>
    internal void Show(Character character)
    {
        if (server.PlayerOf(character)?.Avatar is not { } avatar)
            return;
        Prepare(avatar);
        server.OnUndo(() => Prepare(avatar));
        (byte[] mask, byte[] values) = SyncVars.Encode(Variables(character, Of(character)));
        avatar.Zone.Broadcast(avatar, new sn_zone_update_unit
        {
            Unit_instant_id = avatar.Id, Guild_name = avatar.GuildName, Alliance_name = avatar.AllianceName,
            Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
        }, true);
    }

    /// <summary>Updates the guild tags of all members of a guild.</summary>
    internal void Show(Guild guild)
    {
        foreach (Player player in Guilds.Listeners(guild).ToList())
            Show(player.Session!.Character!);
    }

    Alliance? AllianceOf(GuildTag sign) => Guilds.Find(sign.Id) is { } guild ? server.Get<AllianceRegistry>().Of(guild) : null;

    Dictionary<SyncVar, int> Variables(Character character, GuildTag sign) => new()
    {
        [SyncVar.UNIT_GUILD_DB_ID1] = (int)(sign.Id >> 32), [SyncVar.UNIT_GUILD_DB_ID2] = (int)sign.Id,
        [SyncVar.UNIT_GUILD_EMBLEM] = sign.Emblem, [SyncVar.UNIT_GUILD_LEVEL] = sign.Level,
        [SyncVar.UNIT_ALLIANCE_EMBLEM] = AllianceOf(sign)?.Emblem ?? 0,
        [SyncVar.UNIT_GUILDMEMBER_GRADE] = (int)(Guilds.Of(character)?.Find(character.Id)?.Grade ?? GuildMemberGrade_e._BEGIN),
    };
}
