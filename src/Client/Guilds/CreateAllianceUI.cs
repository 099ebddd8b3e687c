/*
 * Supplies the alliance's side of the shared settings window: texts, price, current settings and
 * requests. CreateGuildBaseUI runs the input, validation and buttons and calls these members. It
 * compares Own with the player's input to decide whether there is anything to apply.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;
using guild_meta;
using money_meta;
using result_code;

namespace Ardo.Guilds;

/// <summary>Creates an alliance, which costs guild gold, or changes the settings of the player's alliance.</summary>
public sealed class CreateAllianceUI : CreateGuildBaseUI
{
    protected override int CreateTitle => 52000224;

    protected override int AdminTitle => 900984928;

    protected override (int Title, int Question) DisbandTexts => (52000293, 52000348);

    /// <summary>
    /// The count includes the own guild: with 1 member disbanding is possible, with 2 it is
    /// blocked.
    /// </summary>
    protected override ResultCode_e? DisbandProblem => GuildManager.Instance.AllianceMemeberGuild.Count > 1 ? ResultCode_e.GUILD_ALLIANCE_MEMBER_EXIST : null;

    protected override guild_data? Row => GuildLookups.AllianceMetaData;

    /// <summary>
    /// Wars is fixed to true because the base also reports true when there is no toggle for it.
    /// With false here, the settings would always look changed.
    /// </summary>
    protected override (string Name, GuildSettings House)? Own => GuildManager.Instance.AllianceInfo is { } own
        ? (own.Name, new(own.Emblem, own.Introduce ?? "", own.Automatic_join_approval, own.Join_min_level, true,
            own.Territorywar_req_grade == GuildGrade_e.SemiMaster))
        : null;

    public override eUI_TYPE GetUIType() => eUI_TYPE.CreateAlliance;

    /// <summary>
    /// Paid from the guild's money, not the player's. Without a meta row the price counts as 0.
    /// </summary>
    protected override bool CheckMoney() => InventoryManager.CheckPriceAndShowMessage(money_type_e.guild_money_gold, Row?.Create_gold ?? 0);

    /// <summary>
    /// The cast to short can't overflow, since the base clamps the level to 1 to 99.
    /// </summary>
    protected override void SendCreate(string name, GuildSettings guildSettings) =>
        NetworkManager.Instance?.cq_alliance_create(name, guildSettings.Mark, guildSettings.Introduce, guildSettings.AutoJoin, (short)guildSettings.JoinLevel,
            GradeOf(guildSettings));

    protected override void Manage(GuildSettings guildSettings) =>
        NetworkManager.Instance?.cq_alliance_manage(guildSettings.Mark, guildSettings.Introduce, guildSettings.AutoJoin, (short)guildSettings.JoinLevel,
            GradeOf(guildSettings));

    protected override void Disband() => NetworkManager.Instance?.cq_alliance_disband();

    /// <summary>
    /// Reverses the comparison in Own, so a setting that is read and sent back unchanged keeps its
    /// meaning.
    /// </summary>
    static GuildGrade_e GradeOf(GuildSettings guildSettings) => guildSettings.DeputyBeginsWars ? GuildGrade_e.SemiMaster : GuildGrade_e.Master;
}
