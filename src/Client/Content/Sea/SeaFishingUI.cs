/*
 * Lets the player pick a fishing point and bait, start a voyage, and collect or buy its end.
 * Selecting a point goes through UpdatePointInfo, which loads the baits; their Chosen signal leads
 * back to SetButtons. The running voyage isn't stored here but read from the Making model, so
 * messages and the repeated ShowTimes only have to redraw. ShowTimes also requests the catch once
 * the time has run out.
 */
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using item_meta;
using money_meta;
using seafishing_meta;

namespace Ardo.Content;

/// <summary>
/// The sea map: the player chooses where to send the boat and with which bait, and sees the possible catch. Only one voyage can run at a time.
/// </summary>
public sealed class SeaFishingUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    const int AT_ONCE = 51878, WORDS = 51879, LEFT = 51880, DAYS = 20101, HOURS = 51890, MINUTES = 51892, SECONDS = 23531, TOO_FEW = 57484, BUSY = 57185;
    const int DAY = 86400, HOUR = 3600, MINUTE = 60;

    static readonly Color s_missing = new(245 / 255f, 24 / 255f, 24 / 255f), s_enough = new(1, 243 / 255f, 214 / 255f);

    public Label m_lbName = null!, m_lbSpecialty = null!, m_lbTime = null!, m_lbExpecting = null!, m_lbNeedBait = null!;
    public Button m_btnSail = null!, m_btnFinish = null!;

    /// <summary>The fishing points, in the order of their table rows.</summary>
    public List<SeaFishingPoint> m_FishingPoints = [];

    public FishingBaitInfoLayer m_BaitInfoLayer = null!;

    seafishing_data? m_point;

    /// <summary>Id of the ended voyage whose catch has been requested already.</summary>
    long m_lFetched;

    /// <summary>
    /// Read anew at each use, so a change in the model shows without any copy to update; null while
    /// the list is empty.
    /// </summary>
    static making_item? Voyage => DataManager.Instance.Access<Making>().ListSeaFishing.FirstOrDefault();

    /// <summary>
    /// Complete_time and the server time are both in ticks, as the TimeSpan constructor expects.
    /// The lower limit of 0 covers both an ended voyage and none at all.
    /// </summary>
    static TimeSpan TimeLeft => new(Math.Max(0, (Voyage?.Complete_time ?? 0) - TimeManager.ServerTicks));

    public override eUI_TYPE GetUIType() => eUI_TYPE.SeaFishing;

    /// <summary>Returns a duration as text, in hours or minutes, rounded down.</summary>
    public static string TimeOf(int seconds) =>
        seconds >= HOUR ? LocalizeText.Translation(HOURS, seconds / HOUR) : LocalizeText.Translation(MINUTES, seconds / MINUTE);

    public override void Initialize()
    {
        seafishing_data[] rows = [.. MetaTable.Instance.All<seafishing_data>()];
        // If the table has fewer rows than there are points, the surplus points get null and hide
        // themselves.
        for (int i = 0; i < m_FishingPoints.Count; i++) m_FishingPoints[i].Initialize(rows.ElementAtOrDefault(i), UpdatePointInfo);
        On(m_BaitInfoLayer.Chosen, SetButtons);
        On<Message.SeaFishingState>(OnFishingState);
        On<Message.SeaFishingResult>(message =>
        {
            MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.Fish, List: Marked(message.List)));
            NetworkManager.Instance?.cq_making_list(making_type_e.seafish);
        });
    }

    public void Set(UIEmptyParam param)
    {
        // A voyage's recipe id is the id of its fishing point, so the window opens on the running
        // voyage. Otherwise the point with the shortest voyage is chosen; points without a row
        // count as int.MaxValue and come last. At least one point must have a row.
        UpdatePointInfo(MetaTable.Instance.Get<seafishing_data>(Voyage?.Recipe_meta_id ?? 0)
            ?? m_FishingPoints.MinBy(place => place.Row?.Need_time ?? int.MaxValue)!.Row!);
        NetworkManager.Instance?.cq_making_list(making_type_e.seafish);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // Refresh raises Chosen, so a changed number of baits also reaches SetButtons.
        On(InventoryManager.Instance.InvenCount, _ => m_BaitInfoLayer.Refresh());
        Repeat(1, ShowTimes);
    }

    /// <summary>
    /// Returns the catch as rewards. Some kinds of fish live at only one fishing point; the first fish of each such kind is marked as special.
    /// </summary>
    RewardItem.IRewardData[] Marked(IEnumerable<ardo_define.ItemInfo> things)
    {
        HashSet<int> special = [.. m_FishingPoints.Select(place => place.Row).OfType<seafishing_data>().Select(SeaFishingPoint.SpecialtyOf).OfType<item_data>()
            .Select(fish => fish.Meta_id)];
        // Remove returns true only while the id is still in the set. If the same special fish
        // comes twice, the first entry is marked and the second isn't. The array makes this run
        // once per entry, as a second pass would find the set used up.
        return [.. things.Select(thing => RewardItem.RewardItemData.GetRewardItemData(thing) with { bSpecial = special.Remove(thing.Item_meta_id) })];
    }

    void UpdatePointInfo(seafishing_data point)
    {
        // Set before LoadBait, which raises Chosen and thereby runs SetButtons, where m_point is
        // read.
        m_point = point;
        foreach (SeaFishingPoint place in m_FishingPoints) place.OnSelected(point);
        m_lbName.Text = point.Name;
        item_data? special = SeaFishingPoint.SpecialtyOf(point);
        (m_lbSpecialty.Text, m_lbTime.Text) = (special?.ItemName ?? "", TimeOf(point.Need_time));
        m_lbExpecting.Text = $"{point.Count_min_fish_catch}~{point.Count_max_fish_catch}";
        m_lbNeedBait.Text = $"{point.Count_need_bait}";
        m_BaitInfoLayer.LoadBait(point);
        SetButtons();
    }

    void SetButtons()
    {
        if (m_point is null) return;
        // With 3 baits of 5 needed, the number turns to the missing colour and the sail button is
        // dimmed. The finish button replaces it only at the point to which the boat is sailing.
        bool enough = m_BaitInfoLayer.Count >= m_point.Count_need_bait, here = Voyage?.Recipe_meta_id == m_point.Meta_id;
        m_lbNeedBait.Color = enough ? s_enough : s_missing;
        (m_btnSail.Active, m_btnFinish.Active) = (!here, here);
        // Only dimmed, not deactivated: OnSail tells the player what is in the way.
        m_btnSail.Alpha = enough && Voyage is null ? 1 : 0.5f;
    }

    /// <summary>Shows the running voyage. If it has ended, its catch is requested at once.</summary>
    void OnFishingState()
    {
        // Without a voyage, the player's selection stays as it is.
        if (Voyage is { } voyage && MetaTable.Instance.Get<seafishing_data>(voyage.Recipe_meta_id) is { } point) UpdatePointInfo(point);
        ShowTimes();
        SetButtons();
    }

    void ShowTimes()
    {
        foreach (SeaFishingPoint place in m_FishingPoints) place.UpdateTimer(place.Row?.Meta_id == Voyage?.Recipe_meta_id ? TimeLeft : null);
        // Goes on only for an ended voyage whose catch hasn't been requested. The id is noted
        // before the request, so the next repeat doesn't send it again.
        if (Voyage is not { } voyage || TimeLeft > TimeSpan.Zero || m_lFetched == voyage.Db_id) return;
        m_lFetched = voyage.Db_id;
        NetworkManager.Instance?.cq_making_get_quietly(making_type_e.seafish, 0, voyage.Db_id, just: false);
    }

    [Bound]
    void OnSail()
    {
        if (m_point is not { } point) return;
        if (Voyage is not null) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BUSY));
        else if (m_BaitInfoLayer.Count < point.Count_need_bait) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TOO_FEW));
        else NetworkManager.Instance?.cq_making_add_fishing(making_type_e.seafish, point.Meta_id, m_BaitInfoLayer.DbId);
    }

    [Bound]
    void OnImmediateFinish()
    {
        if (InventoryManager.Instance.IsInventoryFull())
        {
            Menus.MenuManager.OfferInventory();
            return;
        }
        // Calculated once, so that the price checked on confirmation is the one shown, though the
        // remaining time goes on falling.
        int price = Making.GetRemainTimeCost(TimeLeft);
        int left = (int)TimeLeft.TotalSeconds;
        // Adds days and seconds to what TimeOf covers: 90000 seconds become 1 day, 7200 become 2
        // hours, and 45 stay seconds instead of becoming 0 minutes.
        string time = left >= DAY ? LocalizeText.Translation(DAYS, left / DAY) : left < MINUTE ? LocalizeText.Translation(SECONDS, left) : TimeOf(left);
        string words = $"{LocalizeText.Translation(WORDS)}\n{m_point?.Name}\n{LocalizeText.Translation(LEFT, time)}";
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(AT_ONCE), words, () =>
        {
            // Checked again because the inventory may have filled up while the box was open.
            if (InventoryManager.Instance.IsInventoryFull()) Menus.MenuManager.OfferInventory();
            else if (InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, price))
                NetworkManager.Instance?.cq_making_get(making_type_e.seafish, 0, Voyage?.Db_id ?? 0, just: true);
        })
        { text1 = UiFormat.Number(price), moneyType = money_type_e.diamond });
    }
}
