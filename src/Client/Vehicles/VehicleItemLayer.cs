/*
 * Lets the player choose a vehicle, equip it, feed it or convert pieces for it. Refresh fills both
 * lists; a selection runs through ShowSelected, which sets the state of the two buttons and then
 * reports the vehicle to the owner's onSelect. A pressed food item goes to onFeed if the selected
 * vehicle is owned. The lists share one place, and ShowFood decides which of them is visible
 * together with its buttons.
 */
using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using item_meta;
using vehicle_meta;

namespace Ardo.Vehicles;

/// <summary>The lists of vehicles and of food.</summary>
public sealed class VehicleItemLayer : Component
{
    const int NOBODY = 23361, NOT_HERE = 57161, WAITS = 900980129, NO_PIECES = 57160, NEVER = 900979971, CHOOSE = 81531;

    public RowPool<VehicleItem> m_reuseGridVehicle = null!;
    public RowPool<PetPage.ItemInfo> m_reuseGridFood = null!;
    public UIButtonMultiWidget m_btnPieceChange = null!, m_btnEquip = null!;

    /// <summary>Shown while no vehicle is selected, because the player owns none and hasn't chosen one.</summary>
    public Node m_notEquipVehicle = null!;

    /// <summary>The buttons below the vehicles, and those below the food.</summary>
    public Node m_objVehicleActions = null!, m_objFoodActions = null!;

    /// <summary>
    /// These do nothing until Initialize replaces them, so they can be called without a null check.
    /// </summary>
    Action<VehicleItem> m_onSelect = static _ => { };
    Action<Item.Element> m_onFeed = static _ => { };

    /// <summary>
    /// Read from the player at each use, so it follows the current count; 0 while there is no
    /// player.
    /// </summary>
    static int SaddlePieces => DataManager.Instance.Player?[SyncVar.PC_VEHICLE_UNIVERSAL_PIECE_COUNT] ?? 0;

    /// <summary>
    /// Call this before Refresh, because a selection is reported through onSelect.
    /// </summary>
    public void Initialize(Action<VehicleItem> onSelect, Action<Item.Element> onFeed)
    {
        (m_onSelect, m_onFeed) = (onSelect, onFeed);
        m_reuseGridVehicle.Chosen.Add(_ => ShowSelected());
        m_reuseGridFood.Pressed.Add(OnSelectFoodItem);
        // The cases match the reasons that Refresh and ShowSelected give this button, so change
        // them together. Whether anything is chosen is tested first, as the other cases read the
        // chosen vehicle.
        m_btnEquip.AddDisableCallback(() => ShowMessage(
            !m_reuseGridVehicle.HasChosen ? CHOOSE : m_reuseGridVehicle.ChosenData.IsEquip ? WAITS : NOT_HERE));
        m_btnPieceChange.AddDisableCallback(() => ShowMessage(
            !m_reuseGridVehicle.HasChosen ? CHOOSE : m_reuseGridVehicle.ChosenData.Row.Item_piece_meta_link > 0 ? NO_PIECES : NEVER));
        ShowFood(bFood: false);
    }

    public void ShowFood(bool bFood)
    {
        (m_reuseGridFood.Node.Active, m_reuseGridVehicle.Node.Active) = (bFood, !bFood);
        (m_objFoodActions.Active, m_objVehicleActions.Active) = (bFood, !bFood);
    }

    /// <summary>Refills both lists. Keeps the selected vehicle, else selects the first one that the player owns.</summary>
    public void Refresh()
    {
        // The values are new, but two of them are equal if their MetaId is, which lets the list
        // find its selection again.
        m_reuseGridVehicle.Fill(VehicleItem.All());
        m_reuseGridFood.Fill(ItemManager.GetElementByType(ItemType_e.EtcFood)
            .Where(food => food.Meta.Extra_type == Extra_Type_e.Vehicle_AddExp && food.Meta.Milestone.IsReached())
            .Select(food => new PetPage.ItemInfo(food, false)));
        // A kept selection is shown again because its level, pieces or equipped state may have
        // changed. If no vehicle is owned, nothing gets selected and both buttons ask for a
        // choice.
        if (m_reuseGridVehicle.HasChosen) ShowSelected();
        else if (!m_reuseGridVehicle.Choose(static mount => mount.IsSummoned))
            m_btnEquip.DisabledReason = m_btnPieceChange.DisabledReason = LocalizeText.Translation(CHOOSE);
        m_notEquipVehicle.Active = !m_reuseGridVehicle.HasChosen;
    }

    static void ShowMessage(int nText) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nText));

    /// <summary>Whether the player has universal pieces, and the vehicle needs more pieces to reach its highest grade.</summary>
    static bool CheckPieceChangeButton(VehicleItem mount) => SaddlePieces > 0 && mount.Row.Item_piece_meta_link > 0
        && mount.PieceCount < (mount.Row.Vehicle_upgrades ?? []).Skip(mount.Mount.Grade).Sum((vehicle_upgrade step) => step.NeedCount);

    void ShowSelected()
    {
        VehicleItem mount = m_reuseGridVehicle.ChosenData;
        m_notEquipVehicle.Active = false;
        m_btnEquip.DisabledReason = !mount.IsSummoned ? LocalizeText.Translation(NOT_HERE) : mount.IsEquip ? LocalizeText.Translation(WAITS) : "";
        // Pieces can be converted beyond the next grade, up to the sum of all remaining upgrades.
        // If the upgrades need 10, 20 and 30 pieces, a vehicle of grade 1 still needs 50, so 45
        // pieces leave the button enabled and 50 disable it. A vehicle without a piece item can't
        // use any, which has its own text.
        m_btnPieceChange.DisabledReason = CheckPieceChangeButton(mount) ? ""
            : LocalizeText.Translation(mount.Row.Item_piece_meta_link > 0 ? NO_PIECES : NEVER);
        // Comes last, so the buttons already fit the vehicle when the owner reacts.
        m_onSelect(mount);
    }

    void OnSelectFoodItem(PetPage.ItemInfo food)
    {
        // Only an owned vehicle can gain experience; for one known just by its pieces, a notice
        // appears instead.
        if (m_reuseGridVehicle.ChosenData.IsSummoned) m_onFeed(food.ItemElement);
        else InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Feedback, Notice1 = LocalizeText.Translation(NOBODY) });
    }

    [Bound]
    void OnClickVehicleEquip()
    {
        // Sends no request for a vehicle that is already equipped or isn't owned.
        if (m_reuseGridVehicle.ChosenData is { IsSummoned: true, IsEquip: false } mount) NetworkManager.Instance?.cq_vehicle_change(mount.Mount.DbId);
    }

    [Bound]
    void OnClickPieceChange()
    {
        // The popup reads the vehicle's row at once, so it needs a real selection.
        if (m_reuseGridVehicle.HasChosen)
            UIManager.Instance?.Open<VehiclePieceChangePopUp, VehiclePieceChangePopUp.VehiclePieceChangeParam>(eUI_TYPE.VehiclePieceChange,
                new(m_reuseGridVehicle.ChosenData));
    }
}
