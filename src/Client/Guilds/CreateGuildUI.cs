/*
 * Supplies the guild's side of the shared settings window: texts, price, current settings and
 * requests. CreateGuildBaseUI checks level, money, name and introduction before it calls
 * SendCreate, and the introduction before Manage, so the methods here send without checks of their
 * own. Unlike an alliance, a guild has a setting for guild wars and can be renamed.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using guild_meta;
using money_meta;
using result_code;

namespace Ardo.Guilds;

/// <summary>Creates a guild, or changes the settings of the player's guild.</summary>
public sealed class CreateGuildUI : CreateGuildBaseUI
{
    protected override int CreateTitle => 23222;

    protected override int AdminTitle => 23223;

    protected override (int Title, int Question) DisbandTexts => (52000292, 23249);

    /// <summary>
    /// Permission is checked first, then whether the player is the last member. If the guild's data
    /// is unknown, the comparison with true fails and disbanding stays blocked.
    /// </summary>
    protected override ResultCode_e? DisbandProblem => !GuildManager.Instance.CheckPermission(GuildMemberGrade_e.Master) ? ResultCode_e.GUILD_PERMISSION
        : GuildManager.Instance.GuildInfo?.Is_last_player == true ? null : ResultCode_e.GUILD_CANT_DISBAND_MEMBER_EXIST;

    protected override guild_data? Row => GuildLookups.GuildMetaData;

    /// <summary>
    /// Null while no guild is known; the base then keeps the apply button disabled. A missing
    /// introduction becomes an empty text, because the player's input is never null and the two are
    /// compared.
    /// </summary>
    protected override (string Name, GuildSettings House)? Own => GuildManager.Instance.GuildInfo is { } guild
        ? (guild.Name, new(guild.Emblem, guild.Introduce ?? "", guild.Automatic_join_approval, guild.Join_min_level, guild.Guildwar_enabled,
            guild.Guildwar_req_grade == GuildMemberGrade_e.SemiMaster))
        : null;

    public override eUI_TYPE GetUIType() => eUI_TYPE.CreateGuild;

    /// <summary>
    /// Paid with the player's gold, whereas an alliance costs guild money.
    /// </summary>
    protected override bool CheckMoney() => InventoryManager.CheckPriceAndShowMessage(money_type_e.gold, Row?.Create_gold ?? 0);

    protected override void SendCreate(string name, GuildSettings guildSettings) =>
        NetworkManager.Instance?.cq_guild_create(name, guildSettings.Mark, guildSettings.Introduce, guildSettings.AutoJoin, (short)guildSettings.JoinLevel,
            GradeOf(guildSettings), guildSettings.Wars);

    /// <summary>
    /// Sends all settings, not only the changed ones, so the base merges changes by other players
    /// into the fields beforehand.
    /// </summary>
    protected override void Manage(GuildSettings guildSettings) =>
        NetworkManager.Instance?.cq_guild_manage(guildSettings.Mark, guildSettings.Introduce, guildSettings.AutoJoin, (short)guildSettings.JoinLevel,
            GradeOf(guildSettings), guildSettings.Wars);

    protected override void Disband() => NetworkManager.Instance?.cq_guild_disband();

    [Bound]
    void OnClickChangeName() => UIManager.Instance?.Open(eUI_TYPE.NameChangePopup, new ChangeNameParam(ChangeNameType.GUILD));

    /// <summary>
    /// Only two grades are possible here: SemiMaster when the deputy may begin wars, otherwise
    /// Master. Own reads the grade back the same way.
    /// </summary>
    static GuildMemberGrade_e GradeOf(GuildSettings guildSettings) => guildSettings.DeputyBeginsWars ? GuildMemberGrade_e.SemiMaster
        : GuildMemberGrade_e.Master;
}
