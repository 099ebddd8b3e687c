/*
 * Connects the lists, the selected vehicle's preview and the result window. Initialize wires the
 * callbacks and messages, then Set picks the tabs, whose callbacks switch the pages and call
 * Renew. The selection is kept in m_vehicleInfoLayer, which OnSelectVehicle fills. Results of
 * requests arrive as messages, and their handlers renew the list and may open the result window
 * through ShowResult, which hides the model until OnCloseResult brings it back.
 */
using Ardo.Commerce;
using Ardo.Companions;
using Ardo.Costumes;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Vehicles;

/// <summary>The vehicle window: the lists of vehicles and food, and the shop. Feeding is in VehicleUI.Feeding.cs.</summary>
public sealed partial class VehicleUI : UIBaseMenuCommon, IUIParam<VehicleUI.VehicleParam>
{
    /// <summary>Switches between the vehicles and the shop.</summary>
    public UIToggleGroup m_topMenu = null!;

    /// <summary>The pages of the top menu, in its order.</summary>
    public List<Node> m_objTopMenus = [];

    /// <summary>Switches between the list of vehicles and that of food.</summary>
    public UIToggleGroup m_tabGroup = null!;

    public VehicleInfoLayer m_vehicleInfoLayer = null!;
    public VehicleItemLayer m_vehicleItemLayer = null!;
    public VehicleStoreLayer m_vehicleStoreLayer = null!;

    /// <summary>The buttons for the bonuses of all vehicles' levels, and for the vehicle collections.</summary>
    public Button m_btnGrade = null!, m_btnCostume = null!;

    /// <summary>
    /// Each page's index in the top menu is one lower than its value here, because _Begin takes 0:
    /// Info is 1 but page 0, and Shop is 2 but page 1.
    /// </summary>
    public enum eMENU
    {
        _Begin,
        Info,
        Shop,
    }

    /// <summary>
    /// Vehicle and Food are used directly as toggle indexes of m_tabGroup, so their values must
    /// match the order of its toggles.
    /// </summary>
    public enum eTAB
    {
        Vehicle = 0,
        Food = 1,
        End = 2,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.Vehicle;

    public override void Initialize()
    {
        m_vehicleInfoLayer.Initialize();
        // Stays hidden until OnSelectVehicle has a vehicle to show.
        m_vehicleInfoLayer.Node.Active = false;
        m_vehicleItemLayer.Initialize(OnSelectVehicle, ExcuteSelectUpgradeMaterial);
        m_vehicleStoreLayer.Initialize();
        m_topMenu.SetEvent((index, on) =>
        {
            // Only the toggle that goes on is handled, so the one that goes off doesn't switch the
            // page as well.
            if (on) OnChangeTopMenu(index);
        });
        m_tabGroup.SetEvent((index, on) =>
        {
            if (on) OnChangeType((eTAB)index);
        });
        m_btnGrade.Clicked.Add(static () => UIManager.Instance?.Open<TotalBonusGradeViewerUI, TotalBonusGradeViewerUI.Param>(
            eUI_TYPE.TotalBonusGradeViewer, new(TotalBonusGradeViewerUI.E_TYPE.E_VEHICLE, VehicleManager.GetVehicleTotalLevel())));
        InitializeFeeding();
        On<Message.VehicleChange>(message => OnVehicleChange(message.lItemDbID));
        On<Message.VehicleSelectUpgrade>(() => m_tabGroup.ForceCheck((int)eTAB.Food));
        On<Message.VehicleRefresh>(Renew);
        On<Message.InventoryUpdateItemList>(Renew);
        On<Message.VehicleSummon>(message => OnVehicleSummon(message.ItemMetaId));
        On<Message.VehicleEvolve>(message => OnVehicleEvolve(message.DbId));
    }

    public override void Set() => Set(new VehicleParam(eMENU.Info));

    public void Set(VehicleParam param)
    {
        m_tabGroup.ForceCheck((int)eTAB.Vehicle);
        // _Begin has no toggle, since subtracting 1 would give -1, so the page switch is called
        // directly. Info becomes toggle 0.
        if (param.MainTab == eMENU._Begin) OnChangeTopMenu(UIToggleGroup.UNCHECKED_INDEX);
        else m_topMenu.ForceCheck((int)param.MainTab - 1);
    }

    /// <summary>The back key first closes the window for the amount of food.</summary>
    public override eBACK_TYPE Back()
    {
        // A missing UIManager counts as "not open", so the base class handles the key then.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.ItemDetail_Mini) != true) return base.Back();
        UIManager.Instance.Close(eUI_TYPE.ItemDetail_Mini);
        return eBACK_TYPE.FALSE;
    }

    public override void Destroy()
    {
        StoreManager.Instance.RefreshStore();
        base.Destroy();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // Models from templates have no layer of their own, so they get the layer of this window.
        m_vehicleInfoLayer.m_objPreviewVehicle.SetLayer(Node.Layer);
        m_objEffectFood.Active = false;
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Renew();
        m_vehicleStoreLayer.RefreshList();
    }

    /// <summary>
    /// The model follows the window's visibility, hence the inverted flag.
    /// </summary>
    protected override void OnHide(bool bHide) => EnableRootVehicle(!bHide);

    void Renew() => m_vehicleItemLayer.Refresh();

    void OnChangeTopMenu(int nIndex)
    {
        // An index that matches no page hides them all.
        for (int i = 0; i < m_objTopMenus.Count; i++) m_objTopMenus[i].Active = i == nIndex;
        UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Mini);
        // Only the page of vehicles needs a fresh list and the model. This also shows a model
        // again that was hidden before.
        if (nIndex == (int)eMENU.Info - 1)
        {
            Renew();
            EnableRootVehicle(bEnable: true);
        }
    }

    void OnChangeType(eTAB eTab)
    {
        UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Mini);
        m_vehicleItemLayer.ShowFood(eTab == eTAB.Food);
        m_objFastGrow.Active = eTab == eTAB.Food;
        Renew();
    }

    void OnSelectVehicle(VehicleItem mount)
    {
        m_vehicleInfoLayer.Node.Active = true;
        m_vehicleInfoLayer.Set(mount);
        // RememberLevel stores the level only for a different vehicle. Selecting the same one
        // again keeps the old level, so OnUpgradeResult can still notice a step from 4 to 5.
        RememberLevel(mount);
    }

    void OnVehicleChange(long lItemDbid)
    {
        // Compared before Renew, because refreshing the list may change the selection. For id 0 or
        // the vehicle already selected, the list is renewed but no change is played.
        bool isOther = lItemDbid != 0 && lItemDbid != m_vehicleInfoLayer.Selected.Mount.DbId;
        Renew();
        if (!isOther) return;
        m_vehicleItemLayer.m_reuseGridVehicle.Choose(mount => mount.Mount.DbId == lItemDbid);
        m_vehicleInfoLayer.PlayChange();
    }

    void OnVehicleSummon(int nItemMetaId)
    {
        // The list must contain the new vehicle before Choose can find it. The message carries the
        // item's meta id, so the row is matched by its item link instead of the database id.
        Renew();
        m_vehicleItemLayer.m_reuseGridVehicle.Choose(mount => mount.Row.Item_meta_link == nItemMetaId);
        // The numbers are the grade, the level before and the level after.
        ShowResult(new(VehicleEvolveResultUI.eResultType.Summons, nItemMetaId, 1, 1, 1));
    }

    void OnVehicleEvolve(long lItemDbid)
    {
        // The receiver inserts the upgraded item before it sends the message, so this already
        // reads the new grade. The level is passed twice because no change of level is announced
        // here.
        if (!ItemManager.GetElement(lItemDbid, out Item.Element mount)) return;
        ShowResult(new(VehicleEvolveResultUI.eResultType.Evolve, mount.MetaId, mount.Grade, mount.Level, mount.Level));
        Renew();
    }

    /// <summary>Opens the result window. This window's own model is hidden meanwhile, because the two would overlap.</summary>
    void ShowResult(VehicleEvolveResultUI.VehicleEvolveResultParam result)
    {
        EnableRootVehicle(bEnable: false);
        // OnClose is filled in here for each kind of result, so callers don't set it. Without it
        // the model would stay hidden after the result window closes.
        UIManager.Instance?.Open<VehicleEvolveResultUI, VehicleEvolveResultUI.VehicleEvolveResultParam>(
            eUI_TYPE.VehicleEvolveResult, result with { OnClose = () => OnCloseResult(result.ResultType) });
    }

    void OnCloseResult(VehicleEvolveResultUI.eResultType eType)
    {
        if (eType == VehicleEvolveResultUI.eResultType.Summons) MessageSender.Instance.GuideResume();
        EnableRootVehicle(bEnable: true);
    }

    void EnableRootVehicle(bool bEnable) => m_vehicleInfoLayer.Show(bEnable);

    [Bound]
    void OnClickCostume() => CostumeUI.ShowCollections(eUI_TYPE.Vehicle);

    /// <param name="MainTab">The page that opens first.</param>
    public readonly record struct VehicleParam(eMENU MainTab);
}
