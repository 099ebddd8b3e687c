using ardo_define;
using Ardo.Data;
using itemset_meta;
using reward_meta;
using tooltip_meta;

namespace Ardo.Items;

/// <summary>Shows a reward of any type with icon, grade, count, marks and tooltip.</summary>
public sealed partial class RewardItem : ItemIcon
{
    const int PIECES = 51755;

    /// <summary>Text colour of the count for rewards that aren't items.</summary>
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

    /// <summary>Button and highlight for windows in which the player chooses a reward.</summary>
    public Button? m_btnClick;

    public Node? m_objChoiceEffect;

    public int UniversalPiece { get; set; }

    public int m_Index { get; private set; } = -1;

    /// <summary>Shows a reward; null changes nothing.</summary>
    public void Set(IRewardData? data)
    {
        switch (data?.GetRewardSetType())
        {
            case eSET_TYPE.GROUP: SetGroup((RewardGroup)data); break;
            case eSET_TYPE.TYPE: SetRewardType((RewardTypeData)data); break;
            case eSET_TYPE.ITEM: SetItem((RewardItemData)data); break;
            case eSET_TYPE.MONEY: SetRewardMoneyValue((RewardMoney)data); break;
        }
    }

    /// <summary>
    /// Shows one of several rewards to choose from. <paramref name="bbeforeChoice"/> shows a gift icon instead, because the player hasn't chosen yet.
    /// </summary>
    public void Set(int index, IRewardData data, bool bbeforeChoice)
    {
        m_Index = index;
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
        SetCount(strCount, bItem: true);
        SetLevel(nLevel);
        SetFrame(eItemGrade);
        SetLimitLevel(nLimitLevel);
        // A reused list entry may still show the marks of an item.
        SetAwaken(0);
        SetTranscend(0);
    }

    public void SetCount(int nItemCount, bool bItem)
    {
        if (nItemCount < 1) m_lbCount?.Active = false;
        else SetCount(UiFormat.Number(nItemCount), bItem);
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
        itemset_data? row = awaken == 0 ? null : MetaTable.Instance.Get<itemset_data>(awaken);
        m_sprAwaken?.Active = row is not null;
        if (row is null) return;
        m_sprAwaken?.SpriteName = row.Icon_name;
        m_sprAwaken?.Color = Color.TryParse(row.Icon_color, out Color tint) ? tint : Color.White;
    }

    public void SetSpecial(bool bSpecial) => m_objSpecial?.Active = bSpecial;

    public void SetBonus(bool bBonus) => m_objBonus?.Active = bBonus;

    public override void SetVisible(bool bVisible)
    {
        base.SetVisible(bVisible);
        m_GridObject?.Active = bVisible;
    }

    /// <summary>Shows name and amount, such as "Gold X 500", for the attendance calendar.</summary>
    public void SetAttendanceText(reward_type_value value)
    {
        int amount = value.Type == RewardType_e.gold ? value.Value : value.Count;
        string name = MetaTable.Instance.Get<tooltip_data>(value.Tooltip_meta_id)?.ToolTip_name ?? "";
        string times = amount < 1 ? "" : UiFormat.Number(amount);
        SetCount(value.Type == RewardType_e.rewardgroup_meta_id ? name : $"{name} X {times}", bItem: false);
    }

    /// <summary>After a delay, shows the pieces that the player gets instead of the item, with their number.</summary>
    public void SetUniversalPieceWithDelay(int metaId, int nGrade, int nCount, float delay) => After(delay, () =>
    {
        Set(RewardItemData.GetRewardItemData(metaId, nGrade, nCount));
        m_lbPieceCount?.Active = true;
        m_lbPieceCount?.Text = LocalizeText.Translation(PIECES, UiFormat.Number(nCount));
    });

    protected override void Start() => m_lbPieceCount?.Active = false;

    static void ShowNumber(Label? label, int number)
    {
        label?.Active = number > 0;
        label?.Text = UiFormat.Number(number);
    }
}
