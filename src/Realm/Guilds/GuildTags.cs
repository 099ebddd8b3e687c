using Ardo.Wire;
using ardo_define_guild;
using ardo_msg_area;

namespace Ardo.Realm.Guilds;

/// <summary>Shows the name and the sign of their guild over people's heads, and wherever else they are spoken of.</summary>
public sealed class GuildTags(GameServer server) : IFeature
{
    static readonly GuildTag s_none = new(0, "", 0, 0);

    GuildRegistry Book => server.Get<GuildRegistry>();

    public void Register(RequestHandlers handlers)
    {
        // Others ask for signs, and say when they change.
    }

    public GuildTag Of(Character character) => Of(character.Get<GuildMembership>().Guild);

    /// <summary>The sign of a guild by its number.</summary>
    public GuildTag Of(long guild) =>
        guild != 0 && Book.Known.TryGetValue(guild, out GuildInfoMinimal? known) ? new(guild, known.Name, known.Emblem, known.Level) : s_none;

    /// <summary>Gives a character its sign before anybody sees it.</summary>
    internal void Prepare(Avatar avatar) => Prepare(avatar, avatar.Character.Get<GuildMembership>().Guild);

    /// <summary>The sign of the guild for which somebody stands in.</summary>
    internal void Prepare(Avatar avatar, long guild)
    {
        GuildTag sign = Of(guild);
        (avatar.GuildName, avatar.AllianceName) = (sign.Name, AllianceOf(sign)?.Name ?? "");
        foreach ((SyncVar variable, int value) in Variables(avatar.Character, sign))
            avatar.Variables[variable] = value;
    }

    /// <summary>Somebody's guild is another one now, or looks different.</summary>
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

    /// <summary>The same for all who belong to a guild.</summary>
    internal void Show(Guild guild)
    {
        foreach (Player player in Book.Listeners(guild).ToList())
            Show(player.Session!.Character!);
    }

    Alliance? AllianceOf(GuildTag sign) => Book.Find(sign.Id) is { } guild ? server.Get<AllianceRegistry>().Of(guild) : null;

    Dictionary<SyncVar, int> Variables(Character character, GuildTag sign) => new()
    {
        [SyncVar.UNIT_GUILD_DB_ID1] = (int)(sign.Id >> 32), [SyncVar.UNIT_GUILD_DB_ID2] = (int)sign.Id,
        [SyncVar.UNIT_GUILD_EMBLEM] = sign.Emblem, [SyncVar.UNIT_GUILD_LEVEL] = sign.Level,
        [SyncVar.UNIT_ALLIANCE_EMBLEM] = AllianceOf(sign)?.Emblem ?? 0,
        [SyncVar.UNIT_GUILDMEMBER_GRADE] = (int)(Book.Of(character)?.Find(character.Id)?.Grade ?? GuildMemberGrade_e._BEGIN),
    };
}
