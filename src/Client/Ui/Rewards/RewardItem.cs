/*
 * Fills one icon widget with a reward of whichever kind it is handed. Set picks a path by the
 * runtime type of the data: a group is unpacked into further calls of Set, a type value that
 * stands for money is passed on to the money path, and items go through SetItem. The paths write
 * picture, count, marks and tip through the small setters, which skip child nodes that are null.
 * The tip button is made on first need and kept, and disabling the widget runs the registered
 * close action once.
 */
using ability_meta;
using ardo_define;
using Ardo.Data;
using Ardo.Items;
using item_meta;
using itemset_meta;
using reward_meta;
using tooltip_meta;

namespace Ardo.Ui;

/// <summary>The one widget that shows a reward, whatever it is: picture, grade, count, marks and a tip.</summary>
public sealed partial class RewardItem : ItemIcon, IToolTipTarget
{
    const int PIECES = 51755, BONUS_COUNT = 100;

    /// <summary>Counts of what is no item.</summary>
    public static readonly Color EtcColor = new(1, 0.95f, 0.839f);

    public Node? m_GridObject;
    public Label? m_lbCount;
    public Label? m_lbLevel;
    public Label? m_lbPieceCount;
    public Node? m_objSpecial;
    public Node? m_objBonus;
    public Sprite? m_sprAwaken;
    public Label? m_labelTranscend;
    public Node? m_objChoiceRoot;

    ItemTipButton? m_itemTipButton;
    Action? m_closeAction;

    public int UniversalPiece { get; set; }

    /// <summary>
    /// Stays -1 until the overload with an index is called; the plain Set does not touch it.
    /// </summary>
    public int m_Index { get; private set; } = -1;

    /// <summary>Shows a reward; one that is nothing leaves what was there.</summary>
    public void Set(IRewardData? data)
    {
        // There is no default branch, so null or another kind of data changes nothing.
        switch (data)
        {
            case RewardGroup group: SetGroup(group.m_rewardGroup); break;
            case RewardTypeData type: SetRewardType(type.m_rewardTypeValue); break;
            case RewardItemData item: SetItem(item); break;
            case RewardMoney money: SetRewardMoneyValue(money); break;
        }
    }

    /// <summary>Shows one of several rewards, or that it is not chosen yet.</summary>
    public void Set(int index, IRewardData data, bool bbeforeChoice)
    {
        m_Index = index;
        // While the choice is open the data is not read at all. Once it is made, the SetCount
        // reached through Set turns the count label on again, since SetChoiceReward itself only
        // hides it.
        SetChoiceReward(bbeforeChoice);
        if (!bbeforeChoice) Set(data);
    }

    public void SetChoiceReward(bool bbeforeChoice)
    {
        m_objChoiceRoot?.Active = bbeforeChoice;
        if (!bbeforeChoice) return;
        SetTexture(null);
        m_lbCount?.Active = false;
    }

    public void SetReward(string strIconPath, ItemGrade_e eItemGrade, string strCount, int nLevel = 0, int nLimitLevel = 0)
    {
        SetTexture(ItemManager.GetIconTexture(strIconPath));
        // An empty strCount leaves the label active with no text, whereas the overload for numbers
        // hides the label below 1.
        SetCount(strCount, bItem: true);
        SetLevel(nLevel);
        SetFrame(eItemGrade);
        SetLimitLevel(nLimitLevel);
    }

    public void SetCount(int nItemCount, bool bItem)
    {
        // 0 and negative counts hide the label; 1 shows as "1", and larger numbers get the group
        // separators of the current culture.
        if (nItemCount < 1) m_lbCount?.Active = false;
        else SetCount(nItemCount.ToString("n0"), bItem);
    }

    public void SetCount(string strItemCount, bool bItem)
    {
        m_lbCount?.Active = true;
        m_lbCount?.Text = strItemCount;
        SetCountStyle(bItem);
    }

    void SetCountStyle(bool bItem)
    {
        m_lbCount?.Align = bItem ? TextAlign.Right : TextAlign.Center;
        m_lbCount?.Color = bItem ? Color.White : EtcColor;
    }

    public void SetLevel(int nLevel) => ShowNumber(m_lbLevel, nLevel);

    public void SetTranscend(int nTranscend) => ShowNumber(m_labelTranscend, nTranscend);

    public void SetAwaken(int awaken)
    {
        // The number is the key of an itemset_data row, not a level. 0 skips the lookup, and a key
        // without a row hides the sprite just as 0 does.
        itemset_data? row = awaken == 0 ? null : MetaTable.Instance.Get<itemset_data>(awaken);
        m_sprAwaken?.Active = row is not null;
        if (row is null) return;
        m_sprAwaken?.SpriteName = row.Icon_name;
        m_sprAwaken?.Color = LogicFunc.ConvertToColor(row.Icon_color);
    }

    public void SetSpecial(bool bSpecial) => m_objSpecial?.Active = bSpecial;

    public void SetBonus(bool bBonus) => m_objBonus?.Active = bBonus;

    public override void SetVisible(bool bVisible)
    {
        base.SetVisible(bVisible);
        // SetItem can place this widget under m_GridObject, so showing the widget needs that
        // parent active too.
        m_GridObject?.Active = bVisible;
    }

    /// <summary>"Gold X 500" on a calendar.</summary>
    public void SetAttendanceText(reward_type_value value)
    {
        // Gold carries its amount in Value, the other types in Count. Gold with Value 500 and the
        // name "Gold" gives "Gold X 500"; a reward group shows its name alone.
        int amount = value.Type == RewardType_e.gold ? value.Value : value.Count;
        string name = MetaTable.Instance.Get<tooltip_data>(value.Tooltip_meta_id)?.ToolTip_name ?? "";
        SetCount(value.Type == RewardType_e.rewardgroup_meta_id ? name : $"{name} X {(amount < 1 ? "" : amount.ToString("n0"))}", bItem: false);
    }

    /// <summary>Turns into this many pieces after a while.</summary>
    public void SetUniversalPieceWithDelay(int metaId, int nGrade, int nCount, float delay) => After(delay, () =>
    {
        // Runs only when the delay is over. The piece label, hidden by Start, is switched on here
        // and gets the same count as the reward.
        Set(RewardItemData.GetRewardItemData(metaId, nGrade, nCount));
        m_lbPieceCount?.Active = true;
        m_lbPieceCount?.Text = LocalizeText.Translation(PIECES, nCount.ToString("n0"));
    });

    public void OnSetToolTipData(int nToolTipMetaID)
    {
        // 0 empties a tip button that exists, but does not create one merely to empty it.
        if (nToolTipMetaID == 0) m_itemTipButton?.SetEmpty();
        else GetItemTipbutton().SetToolTip(nToolTipMetaID, this);
    }

    public void OnSetToolTipEmoticonData(int nEmoticonMetaID) => GetItemTipbutton().SetEmoticonMetaId(nEmoticonMetaID, this);

    public void OnRegistCloseCallBack(Action? close) => m_closeAction = close;

    /// <summary>Takes an open tip along.</summary>
    public void OnRelease()
    {
        // The field is cleared before the call, so a close action that disables this widget, and
        // so comes back here, finds nothing left to run. Each registration runs at most once.
        Action? close = m_closeAction;
        m_closeAction = null;
        close?.Invoke();
    }

    protected override void Start() => m_lbPieceCount?.Active = false;

    protected override void OnDisabled() => OnRelease();

    /// <summary>Name of an item's picture; sex 0 is the player's own.</summary>
    public static string GetItemIconPath(item_data? itemMeta, sex_e eSex) => ItemManager.GetIconPath(itemMeta, eSex);

    static void ShowNumber(Label? label, int number)
    {
        // 0 and negative numbers hide the label; its text is written either way.
        label?.Active = number > 0;
        label?.Text = number.ToString("n0");
    }

    /// <summary>The last part that has an amount stays on show.</summary>
    void SetGroup(ardo_define.RewardGroup? group)
    {
        // Each Set below overwrites what the one before it showed, and amounts below 1 return
        // early without drawing. With Exp 50, Gold 200 and the rest 0, experience is drawn first
        // and gold then replaces it.
        if (group is null) return;
        // Only the first entry of Items is looked at; an empty or null list skips the block.
        if (group.Items is [var item, ..])
        {
            DataManager.Instance.Access<MailBox>().MakeElement(item);
            Set(RewardItemData.GetRewardItemData(item));
        }
        Set(RewardTypeData.GetRewardType(group.Reward_info));
        // The order of this list is the order of precedence: a later entry with an amount wins
        // over an earlier one.
        foreach ((RewardType_e type, int amount) in (ReadOnlySpan<(RewardType_e, int)>)
        [
            (RewardType_e.exp, group.Exp), (RewardType_e.gold, group.Gold), (RewardType_e.diamond, group.Jewel),
            (RewardType_e.skillpoint_basic, group.Skillpoint_basic), (RewardType_e.skillpoint_attack, group.Skillpoint_attack),
            (RewardType_e.skillpoint_defense, group.Skillpoint_defense), (RewardType_e.skillpoint_support, group.Skillpoint_support),
        ])
            Set(RewardTypeData.GetRewardType(type, amount));
    }

    void SetRewardType(reward_type_value? value)
    {
        // Depending on the type, the amount lies in Value or in Count, so the reward counts as
        // nothing only when both are below 1.
        if (value is null || (value.Value < 1 && value.Count < 1)) return;
        // Types that map to a money type leave here with Value as their amount; the switch below
        // sees only the others.
        if (GameDataFunc.ToMoneyType(value.Type) is not 0 and var money)
        {
            SetRewardMoneyValue(RewardMoney.GetRewardData(money, value.Value));
            return;
        }
        (string icon, ItemGrade_e grade, int count) = (value.Icon_name, value.Item_grade, value.Value);
        // Set before the switch, so that the emoticon case can replace this tip with its own.
        OnSetToolTipData(value.Tooltip_meta_id);
        // A type without a case keeps the icon and grade of its row and shows Value as the count.
        switch (value.Type)
        {
            // Value is the key of the group here, not an amount, so the count is set to 0 and
            // comes out as empty text.
            case RewardType_e.rewardgroup_meta_id:
                (icon, count) = (GetRewardGroupIconPath(value), 0);
                break;
            case RewardType_e.gold:
                count = CommonFunc.GetRewardGold(value.Value);
                break;
            case RewardType_e.guild_point or RewardType_e.guild_exp or RewardType_e.guild_money_gold or RewardType_e.guild_money_key or RewardType_e.guild_contribution:
                icon = GameDataFunc.GetRewardTypeImgName(value.Type);
                break;
            case RewardType_e.title:
                count = 0;
                break;
            case RewardType_e.costume_meta_id:
                count = value.Count;
                break;
            // Value is the key of the item and Count the amount: Value 7001 with Count 3 shows
            // item 7001 and "3". An empty icon or a grade of 0 in the reward is filled from the
            // item's row.
            case RewardType_e.item_meta_id:
                item_data? item = MetaTable.Instance.Get<item_data>(value.Value);
                count = value.Count;
                if (icon == "") icon = GetItemIconPath(item, 0);
                if (grade == 0) grade = item?.Grade ?? 0;
                break;
            case RewardType_e.emoticon:
                OnSetToolTipEmoticonData(value.Value);
                break;
        }
        SetReward(icon, grade, count < 1 ? "" : count.ToString("n0"));
        Node.Active = true;
    }

    void SetRewardMoneyValue(RewardMoney money)
    {
        // Nothing is drawn for 0 or less, which lets SetGroup pass over empty amounts without
        // losing the part shown before.
        if (money.nCount <= 0) return;
        SetReward(money.strIconPath, money.eGrade, money.nCount.ToString("n0"), 0, money.nLimitLevel);
        OnSetToolTipData(money.nTooltipMetaID);
    }

    void SetItem(RewardItemData data)
    {
        if (!data.bSet) return;
        // Only a count of exactly 100 lights the bonus mark; 99 and 101 both switch it off.
        SetBonus(data.nCount == BONUS_COUNT);
        if (MetaTable.Instance.Get<item_data>(data.nItemMetaID) is { } item)
        {
            if (m_GridObject is not null) Node.SetParent(m_GridObject, keepWorld: false);
            Set(item);
            // Items with a row of basic abilities get the full item tip; the others have just
            // their name and description to tell.
            if (MetaTable.Instance.Get<ability_data>(item.Basic_ability_meta_id) is not null) GetItemTipbutton().SetItemMetaId(item.Meta_id, this);
            else GetItemTipbutton().SetTipDesc(item.ItemName, item.Description, "", this);
        }
        SetCount(data.nCount, bItem: true);
        SetLevel(data.nLevel);
        SetAwaken(data.nAwaken);
        SetTranscend(data.nTranscend);
        SetSpecial(data.bSpecial);
    }

    /// <summary>What the player's own class gets out of a group.</summary>
    static string GetRewardGroupIconPath(reward_type_value value)
    {
        // An icon named in the reward comes first. Without a player there is no level or class to
        // match, so the empty name is returned.
        if (value.Icon_name != "" || DataManager.Instance.Player is not { } player) return value.Icon_name;
        List<rewardgroup_meta.RewardGroupMatch> rows = MetaTable.Instance.Get<rewardgroup_meta.rewardgroup_data>(value.Value)?.Rewardgroup_list ?? [];
        // The first fitting row wins, and both level bounds are inclusive: at level 30, a row for
        // 1 to 30 is taken before a later one for 30 to 60. A Unit_meta_id of -1 fits every class.
        rewardgroup_meta.RewardGroupMatch? match = rows
            .Find(row => row.Level_min <= player.Level && player.Level <= row.Level_max && (row.Unit_meta_id == -1 || row.Unit_meta_id == player.UnitMetaData.Meta_id));
        // What everybody gets shows as the group's first entry, whichever one fits.
        if (match?.Unit_meta_id == -1) match = rows[0];
        // A missing match, row or list ends as key 0 instead of an exception, and the item looked
        // up with it may be null.
        int item = MetaTable.Instance.Get<rewarditem_meta.rewarditem_data>(match?.Rewarditem_meta_id ?? 0)?.Reward_items?.FirstOrDefault()?.Item_meta_id ?? 0;
        return GetItemIconPath(MetaTable.Instance.Get<item_data>(item), 0);
    }

    ItemTipButton GetItemTipbutton()
    {
        // Initialize and the search for a scroll view run only when the button is first made;
        // later calls return the same one.
        if (m_itemTipButton is not null) return m_itemTipButton;
        Node icon = m_texItem.Node;
        m_itemTipButton = icon.GetOrAddComponent<ItemTipButton>();
        m_itemTipButton.Initialize();
        // A drag that begins on the picture still moves the list.
        if (icon.GetAbove<UIReuseScrollView>() is not null) icon.GetOrAddComponent<UIReuseDragScrollView>();
        else if (icon.GetAbove<ScrollView>() is not null) icon.GetOrAddComponent<DragScroll>();
        return m_itemTipButton;
    }
}
