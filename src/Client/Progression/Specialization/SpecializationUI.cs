/*
 * Hosts three layers, of which one is active at a time, and routes messages and refreshes to them.
 * Initialize prepares the layers and registers the listeners, Set picks the tab from the menu that
 * opened the window, and OnChangeTab makes that layer current. Back, ChkPlayEffect and OnRefresh
 * then ask only the current layer, while messages about one page go to its layer whichever tab is
 * open.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using specializationallocate_meta;

namespace Ardo.Progression;

/// <summary>The specialization window, with pages for the specialization level, allocated points and deployed friends.</summary>
public sealed class SpecializationUI : UIBaseMenuCommon, IUIParam<SpecializationUI.Param>, IPlaysEffect
{
    public UIToggleGroup m_Tab = null!;
    public SpecializationEnhanceLayer m_enhanceLayer = null!;
    public SpecializationAllocateLayer m_allocateLayer = null!;
    public SpecializationDeployLayer m_deployLayer = null!;

    eTAB m_eTab;

    /// <summary>
    /// Enhance, Allocate and Deploy are indexes into Layers and into the toggles of m_Tab, so their
    /// values must match both orders. Min and Max lie outside the array.
    /// </summary>
    public enum eTAB
    {
        Min = -1,
        Enhance = 0,
        Allocate = 1,
        Deploy = 2,
        Max = 3,
    }

    SpecializationBaseLayer[] Layers => [m_enhanceLayer, m_allocateLayer, m_deployLayer];

    SpecializationBaseLayer Current => Layers[(int)m_eTab];

    /// <summary>Returns all stats to which points can be allocated, in their order on the page.</summary>
    public static IEnumerable<AllocateItemData> GetPaths() => MetaTable.Instance.All<specializationallocate_data>()
        .Select(row => new AllocateItemData(row)).Where(path => path.Index >= 0).OrderBy(path => path.Index);

    public override eUI_TYPE GetUIType() => eUI_TYPE.Specialization;

    public override void Initialize()
    {
        foreach (SpecializationBaseLayer layer in Layers) layer.Initialize();
        On<Message.SpecializationEnhanceInfoRefresh>(m_enhanceLayer.OnRefreshEnhanceData);
        On<Message.SpecializationEnhanceInfoAction>(m_enhanceLayer.OnEnhanceEffectAction);
        On<Message.SpecializationAllocate>(message => m_allocateLayer.OnAllocate(message.metaId, message.remainPoint));
        On<Message.SpecializationAllocReset>(message => m_allocateLayer.OnResetPoint(message.remainPoint));
        On<Message.SpecializationSlotRefresh>(message => m_deployLayer.OnRefreshSlot(message.slotNo, message.stepType));
        On<Message.SpecialDeploySimpleInfoRefresh>(message => m_deployLayer.m_slotInfo.OnReceive_SimpleInfo(message.simpleInfo));
        On<Message.InventoryUpdateItemList>(OnRefresh);
        On<Message.MenuRefreshAsset>(OnRefresh);
        m_Tab.SetEvent(OnChangeTab);
    }

    public void Set(Param param) => m_Tab.ForceCheck((int)(param.displayUIType switch
    {
        DisplayUIType_e.Specialization_Slot => eTAB.Deploy,
        DisplayUIType_e.Specialization_Allocate => eTAB.Allocate,
        _ => eTAB.Enhance,
    }));

    /// <summary>The window can't be closed while the effect of an action is running.</summary>
    public override eBACK_TYPE Back() => Current.GetBackType() ? base.Back() : eBACK_TYPE.FALSE;

    public bool ChkPlayEffect() => Current.IsPlaying;

    protected override void OnRefresh()
    {
        // A redraw during an effect is skipped, not postponed, so inventory or asset changes in
        // that time don't disturb the effect.
        if (!Current.IsPlaying) Current.SetPage();
    }

    void OnChangeTab(int nIndex, bool bValue)
    {
        // Only a toggle that was switched on counts; acting on one switched off would make its
        // page current again.
        if (!bValue) return;
        // Has to be set before the loop, because Current is looked up from it.
        m_eTab = (eTAB)nIndex;
        foreach (SpecializationBaseLayer layer in Layers) layer.Node.Active = layer == Current;
        Current.Show();
    }

    /// <param name="displayUIType">The menu whose tab is opened.</param>
    public readonly record struct Param(DisplayUIType_e displayUIType);
}
