/*
 * Lets the player pick a territory, then one of its facilities, and upgrade it. Data arrives in
 * steps: OnShow requests the territories, choosing one requests its facilities, and ShowParts
 * lists them and picks one, whose details ShowPart draws. An upgrade changes nothing locally; its
 * answer comes back through ShowParts, and the guild data requested after it triggers ShowPart
 * again. The selections in the two row pools are the page's only state.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using abilitygroup_meta;
using ardo_define;
using ardo_define_guild;
using money_meta;
using territory_meta;

namespace Ardo.Guilds;

/// <summary>Shows the facilities of the alliance's territories (gates and tower) with their stats and the cost of upgrading them.</summary>
public sealed class TerritoryWarZoneLayer : Page
{
    const int LEVEL = 52000210, MASTERS_ONLY = 52000462, BEST = 52000470, NOT_OURS = 52000471, MEND = 52000472, TOO_FEW_STAMPS = 52000514;

    public RowPool<territory_bid_info> m_joinLayer = null!;
    public RowPool<TerritoryFacilityItem.FacilityData> m_basementListLayer = null!;

    /// <summary>Details of the selected facility.</summary>
    public Node m_basementInfoLayer = null!;

    public Label m_labelName = null!, m_labelCost = null!, m_lbReason = null!, m_lbStamps = null!;
    public Sprite m_sprMoney = null!;
    public RowPool<StatLine> m_gridStat = null!;
    public Button m_btnReinforce = null!;

    static GuildManager Guilds => GuildManager.Instance;

    protected override void OnShow()
    {
        On(m_joinLayer.Chosen, beacon =>
        {
            // Removes the facilities of the previous territory at once, so that they can't be seen
            // or upgraded under the new one while its answer is on the way.
            m_basementListLayer.Fill([]);
            ShowPart();
            if (MetaTable.Instance.Get<territory_data>(beacon.Territory_meta_id) is { } row)
                NetworkManager.Instance?.cq_territory_facility_info(row.Zone_meta_id);
        });
        On(m_basementListLayer.Chosen, _ => ShowPart());
        On<Message.AllianceLodgmentJoinInfo>(message =>
        {
            // Several guilds can be listed for one territory, but the page needs it only once, so
            // the first entry is kept.
            m_joinLayer.Fill(message.joinInfos.DistinctBy(info => info.Territory_meta_id));
            Node.Get<Widget>()!.Alpha = 1;
        });
        On<Message.TerritoryFacilityInfo>(message => ShowParts(message.nTerritoryMetaID, message.listInfos));
        On<Message.TerritoryFacilityEnhance>(message => ShowParts(message.nTerritoryMetaID, message.listInfos));
        On<Message.GuildInfoUpdate>(ShowPart);
        // Hides the page until the list of territories arrives.
        Node.Get<Widget>()!.Alpha = 0;
        m_joinLayer.Fill([]);
        m_basementListLayer.Fill([]);
        ShowPart();
        // Sent last, when the handlers are registered and the old rows are gone. A refusal also
        // arrives as an empty list, so the page becomes visible in that case too.
        NetworkManager.Instance?.cq_territory_joinable_info();
    }

    void ShowParts(int territory, List<facility_info> parts)
    {
        // The message is ignored if it is about another territory, where another player has upgraded a facility.
        if (m_joinLayer.ChosenData?.Territory_meta_id != territory || MetaTable.Instance.Get<territory_data>(territory) is not { } row) return;
        // Fill replaces the rows, so the selection is remembered by facility type. The player thus
        // stays on the same facility after an upgrade.
        FacilityType? chosen = m_basementListLayer.HasChosen ? m_basementListLayer.ChosenData.Info.Facility_type : null;
        m_basementListLayer.Fill(parts.Select(part => new TerritoryFacilityItem.FacilityData(part, row)));
        // A null type equals no row, so the first load, like a type that has disappeared, falls
        // through to the choice that accepts any row.
        if (!m_basementListLayer.Choose(part => part.Info.Facility_type == chosen)) m_basementListLayer.Choose(_ => true);
        // Needed even if nothing could be chosen: with an empty list it hides the details.
        ShowPart();
    }

    void ShowPart()
    {
        m_basementInfoLayer.Active = m_basementListLayer.HasChosen;
        if (!m_basementListLayer.HasChosen) return;
        TerritoryFacilityItem.FacilityData part = m_basementListLayer.ChosenData;
        m_labelName.Text = $"{part.Unit?.Meta_name}, {LocalizeText.Translation(LEVEL, part.Info.Level)}";
        // At the highest level Next is null, so only the current stats have a source.
        m_gridStat.Fill(FacilityStats.Of(StrengthOf(part.Now), StrengthOf(part.Next)));
        // The highest level has no price, so the guild's territory war tokens are shown.
        (money_type_e money, int price) = part.Now is { Cost_type: not 0 } now ? (now.Cost_type, now.Cost_value) : (money_type_e.territory_war_token, 0);
        m_sprMoney.SpriteName = GameDataFunc.GetMoneyImgName(money);
        m_lbStamps.Text = UiFormat.Number(GameDataFunc.GetMoneyValue(money));
        // The first obstacle that applies is shown: foreign alliance, then missing rank, then
        // highest level. Any of them hides the button, whereas a lack of money only disables it.
        m_lbReason.Text = !Guilds.IsMyAlliance(part.Info.Alliance_db_id) ? LocalizeText.Translation(NOT_OURS)
            : !Guilds.CheckPermission(GuildMemberGrade_e.Master) ? LocalizeText.Translation(MASTERS_ONLY)
            : part.Next is null ? LocalizeText.Translation(BEST)
            : "";
        m_btnReinforce.Active = m_lbReason.Text.Length == 0;
        string shortage = GameDataFunc.GetShortagePriceMsg(money, price);
        // War tokens have their own text for a shortage; other currencies keep the general
        // message. An empty text leaves the button enabled.
        m_btnReinforce.DisabledReason = shortage.Length > 0 && money == money_type_e.territory_war_token ? LocalizeText.Translation(TOO_FEW_STAMPS) : shortage;
        m_labelCost.Text = LocalizeText.Translation(MEND, UiFormat.Amount(money, price));
    }

    /// <summary>
    /// Follows the ids from facility to unit to ability group. A missing link is looked up as id 0
    /// instead of throwing.
    /// </summary>
    static abilitygroup_data? StrengthOf(Facility? part) =>
        MetaTable.Instance.Get<abilitygroup_data>(MetaTable.Instance.Get<unit_meta.unit_data>(part?.Unit_meta_id ?? 0)?.Abilitygroup_meta_id ?? 0);

    [Bound]
    void OnClickReinforce()
    {
        // Needs a chosen facility, and reads it at the time of the click, so the request has the
        // row that is selected then.
        facility_info part = m_basementListLayer.ChosenData.Info;
        NetworkManager.Instance?.cq_territory_facility_enhance(part.Zone_meta_id, part.Facility_type, Guilds.PCGuildDbId);
    }
}
