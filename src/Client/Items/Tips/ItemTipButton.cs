using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using costume_meta;
using reward_meta;
using tooltip_meta;

namespace Ardo.Items;

/// <summary>Opens a tooltip when the icon is touched.</summary>
public class ItemTipButton : Component
{
    public int m_ToolTipMetaId;
    public Color m_TitleColor = new(0.71f, 0.643f, 0.482f);

    ItemTipUI.ItemTipBase? m_tip;
    IToolTipTarget? m_toolTipTarget;
    EventTrigger? m_uiEventListener;

    public void Initialize()
    {
        if (m_ToolTipMetaId != 0) SetToolTip(m_ToolTipMetaId);
        if (m_uiEventListener is not null) return;
        if (Node.Get<TouchArea>() is null) Node.Add<TouchArea>();
        m_uiEventListener = Node.GetOrAddComponent<EventTrigger>();
        m_uiEventListener.Clicked.Add(ShowTooltipWithHide);
    }

    public void SetToolTip(int tooltipMetaId, IToolTipTarget? target = null)
    {
        m_toolTipTarget = null;
        if (MetaTable.Instance.Get<tooltip_data>(tooltipMetaId) is { } row) SetTipDesc(row.ToolTip_name, row.ToolTip_note, "", target);
    }

    public void SetTipDesc(string title, string desc, string type, IToolTipTarget? target = null) =>
        (m_tip, m_toolTipTarget) = (new ItemTipUI.ItemTipParam(title, type, desc, m_TitleColor), target);

    public void SetItemMetaId(int nItemMetaId, IToolTipTarget? target = null) =>
        (m_tip, m_toolTipTarget) = (new ItemTipUI.ItemMetaIdTipParam(nItemMetaId), target);

    /// <summary>Sets the tooltip of a reward: its own text if there is one, otherwise that of the item or costume, or of the reward's type.</summary>
    public void SetReward(reward_type_value reward, IToolTipTarget? target = null)
    {
        SetEmpty();
        int item = reward.Type switch
        {
            RewardType_e.item_meta_id => reward.Value,
            RewardType_e.costume_meta_id => CostumeLookups.GetCostumeItemMetaId(MetaTable.Instance.Get<costume_data>(reward.Value)),
            _ => 0,
        };
        if (reward.Type == RewardType_e.emoticon) SetEmoticonMetaId(reward.Value, target);
        else if (reward.Tooltip_meta_id != 0) SetToolTip(reward.Tooltip_meta_id, target);
        else if (item != 0) SetItemMetaId(item, target);
        else if (GameDataFunc.GetToolTipMetaID(reward.Type) is not 0 and var type) SetToolTip(type, target);
    }

    public void SetEmoticonMetaId(int nEmoticonMetaId, IToolTipTarget? target = null) =>
        (m_tip, m_toolTipTarget) = (new ItemTipUI.EmoticonMetaIdTipParam(nEmoticonMetaId), target);

    public void SetEmpty() => m_tip = null;

    public void OnRelease() => m_toolTipTarget = null;

    /// <summary>Disables the tooltip, so that touches reach the widget below.</summary>
    public void OffToolTip() => Listen(false);

    public void OnToolTip() => Listen(true);

    public void ShowTooltipWithHide()
    {
        if (m_tip is not null) OnViewToolTip();
    }

    public virtual void OnViewToolTip() =>
        UIManager.Instance?.Open<ItemTipUI, ItemTipUI.ItemTipBase>(
            eUI_TYPE.ItemToolTip, m_tip! with { Position = GetPoint(), tooltipTarget = m_toolTipTarget });

    /// <summary>Returns the position of the touch relative to the centre of the screen.</summary>
    internal static Vector2 GetPoint()
    {
        Vector2 screen = Device.ScreenSize;
        return UiCamera.Touch is { } touch && screen.X > 0 ? ((touch.Position / screen) - new Vector2(0.5f)) * Canvas.Size : default;
    }

    protected override void Start() => Initialize();

    // The component may not have been initialised yet if this is called before its first frame.
    void Listen(bool on)
    {
        if (m_uiEventListener is null) Initialize();
        Node.Get<TouchArea>()!.Enabled = on;
    }
}
