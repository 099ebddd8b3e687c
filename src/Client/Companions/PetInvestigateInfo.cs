/*
 * Shows one zone for one pet, either as an offer or as a running investigation. Set stores the
 * zone and the investigation and fills the labels; SetButtonConditions then picks the one button
 * that fits the state, and Update repeats it while an investigation is present. The buttons to
 * start and to shorten ask for confirmation before anything goes to the server, whereas finishing
 * is sent directly.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using item_meta;
using money_meta;
using pet_meta;
using petexplore_meta;
using zone_meta;

namespace Ardo.Companions;

/// <summary>A pet's investigation of a zone: possible rewards, duration, and the buttons to start, shorten or finish it.</summary>
public sealed class PetInvestigateInfo : Component
{
    const int DAYS = 57502, HOURS = 57503, MINUTES = 50201, FINDS = 901020218, OFF_TO = 901009978, TITLE = 901009982, TICKET = 901009979,
        AT_ONCE = 901020219, SOONER = 81064, BACK = 81029;
    const float SOUND_VOLUME = 0.6f;

    public Sprite m_sprIcon = null!;
    public Label m_lbRegion = null!, m_lbTime = null!, m_lbReward = null!, m_lbImmediateVal = null!, m_lblCost = null!;

    /// <summary>By how many percent the pet's level shortens the investigation.</summary>
    public Label m_lbSooner = null!;

    public RowPool<RewardItem.IRewardData> m_itemList = null!;
    public Button m_btnInvestigate = null!, m_btnImmediate = null!, m_btnFinish = null!;

    public Button m_btnClose = null!;

    zone_data? m_zoneMeta;
    /// <summary>
    /// Null means that the investigation hasn't been started. This field alone decides which button
    /// is visible and whether Update does anything.
    /// </summary>
    PetInvestigateData? m_investigateData;
    float m_fTimer;

    static string NameOf(money_type_e type) => GameDataFunc.GetMoneyLocalizeName(type);

    public void Initialize()
    {
        // The field is read at the click, so this one handler also serves investigations that a
        // later Set brings in.
        m_btnFinish.Clicked.Add(() => Finish(m_investigateData, bJust: false));
        m_btnClose.Clicked.Add(() => Node.Active = false);
        Node.Active = false;
    }

    /// <param name="nZoneMetaId">The zone to investigate.</param>
    /// <param name="lPetDbId">The pet.</param>
    /// <param name="investigateData">The running investigation; null if it hasn't been started.</param>
    public void Set(int nZoneMetaId, long lPetDbId, PetInvestigateData? investigateData)
    {
        m_zoneMeta = MetaTable.Instance.Get<zone_data>(nZoneMetaId);
        m_investigateData = investigateData;
        // The operator & evaluates both sides, so pet is assigned even if the zone is missing; &&
        // would not compile with the uses below.
        Node.Active = m_zoneMeta is not null & ItemManager.GetElement(lPetDbId, out Item.Element pet);
        if (!Node.Active || PetManager.FindInvestigateMeta(nZoneMetaId) is not { } place)
        {
            Node.Active = false;
            return;
        }
        m_sprIcon.SpriteName = pet.Meta.Item_type == ItemType_e.PetDog ? "icon_mining" : "icon_collect";
        m_lbRegion.Text = LocalizeText.Translation(OFF_TO, m_zoneMeta!.ZoneName ?? "");
        pet_explore? band = PetManager.BandOf(pet);
        // An Explore_time of 1000 takes off a tenth, so a Need_time of 60 shows as 54 minutes. For
        // a running investigation, SetButtonConditions replaces this text at the end.
        m_lbTime.Text = band is null ? "" : TimeText(MinutesOf(band, place));
        // The value is in hundredths of a percent: 1500 is shown as 15.
        m_lbSooner.Text = band is { Explore_time: > 0 } ? LocalizeText.Translation(SOONER, (int)Math.Round(ArdoEx.GetPetExploreVal(pet) * 0.01)) : "";
        if (band is not null) m_lbReward.Text = LocalizeText.Translation(FINDS, band.Min_explore_count, band.Max_explore_count);
        // Ids without item data are dropped before the reward rows are built.
        m_itemList.Fill(PetManager.Instance.GetMapInvestigateRewardList(nZoneMetaId).Where(id => MetaTable.Instance.Get<item_data>(id) is not null)
            .Select(id => RewardItem.RewardItemData.GetRewardItemData(id, 1, 1)));
        m_lblCost.Text = $"{place.Need_exploreTicket_count}";
        SetButtonConditions();
    }

    /// <summary>Returns the duration in minutes. Halves are rounded to the even number, as on the server.</summary>
    internal static int MinutesOf(pet_explore band, petexplore_data place) => (int)Math.Round((10_000 - band.Explore_time) * 0.0001f * place.Need_time);

    /// <summary>
    /// The limits themselves belong to the smaller unit: 60 stays 60 minutes, and 1440 becomes 24
    /// hours and 0 minutes. 1500 gives 1 day, 1 hour and 0 minutes.
    /// </summary>
    internal static string TimeText(int nMinutes) =>
        nMinutes > 1440 ? LocalizeText.Translation(DAYS, nMinutes / 1440, nMinutes % 1440 / 60, nMinutes % 60)
        : nMinutes > 60 ? LocalizeText.Translation(HOURS, nMinutes / 60, nMinutes % 60)
        : LocalizeText.Translation(MINUTES, nMinutes);

    protected override void Update()
    {
        // The timer only runs down while there is an investigation. It starts at 0, so the first
        // update refreshes at once and later ones about every second.
        if (m_investigateData is null || (m_fTimer -= Clock.Delta) > 0) return;
        m_fTimer = 1;
        SetButtonConditions();
    }

    void SetButtonConditions()
    {
        m_btnInvestigate.Active = m_investigateData is null;
        m_btnImmediate.Active = m_investigateData is { isComplete: false };
        m_btnFinish.Active = m_investigateData is { isComplete: true };
        // Without an investigation the time label keeps the full duration that Set has written.
        if (m_investigateData is not { } trip) return;
        m_lbImmediateVal.Text = UiFormat.Number(trip.GetRemainTimeCost());
        m_lbTime.Text = trip.isComplete ? LocalizeText.Translation(BACK) : TimeManager.GetDefaultTimeText(trip.Remaining);
    }

    [Bound]
    void OnClickInvestigate()
    {
        if (m_zoneMeta is not { } zone || PetManager.FindInvestigateMeta(zone.Meta_id) is not { } place) return;
        // The pet and the balance are fixed at the click, so a different selection made before the
        // confirmation doesn't change which pet is sent.
        long held = GameDataFunc.GetMoneyValue(money_type_e.explore_ticket), pet = PetManager.Instance.selectPetDbId;
        // The window opens even with too few tickets, but its purchase button is then disabled.
        // Holding exactly the required number is enough.
        UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyTicektParam(
            LocalizeText.Translation(TITLE), LocalizeText.Translation(TICKET, NameOf(money_type_e.explore_ticket)), money_type_e.explore_ticket, true,
            place.Need_exploreTicket_count, $"{held}", () => Start(pet, zone.Meta_id)))
            ?.SetPurchaseButtonEnabled(held >= place.Need_exploreTicket_count);
    }

    static void Start(long nPetDbId, int nZoneMetaId)
    {
        PetManager pets = PetManager.Instance;
        if (pets.SelectPetMetaData?.Select_sound is { Length: > 0 } sound) SoundManager.Instance?.PlayUISound(sound, SOUND_VOLUME);
        NetworkManager.Instance?.cq_pet_explore_add(nPetDbId, nZoneMetaId);
    }

    [Bound]
    void OnClickImmediate()
    {
        if (m_investigateData is not { } trip) return;
        // The price is read once, so the text and the diamond check at the confirmation use the
        // same amount, even though time passes in between.
        int price = trip.GetRemainTimeCost();
        MsgBoxUI.Open(new MsgBoxUI.MsgInfo(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(TITLE), LocalizeText.Translation(AT_ONCE), () =>
        {
            if (InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, price)) Finish(trip, bJust: true);
        })
        { text1 = UiFormat.Number(price), moneyType = money_type_e.diamond });
    }

    /// <summary>
    /// Requests the result by the DB id of the item in the investigation. With bJust the player
    /// ends it early for diamonds; without it, he collects a completed one. Null does nothing.
    /// </summary>
    static void Finish(PetInvestigateData? trip, bool bJust)
    {
        if (trip is not null) NetworkManager.Instance?.cq_pet_explore_get(trip.makingItem.Db_id, bJust);
    }
}
