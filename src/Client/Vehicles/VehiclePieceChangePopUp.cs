/*
 * Lets the player pick how many universal pieces to convert, and sends the request. Set takes the
 * vehicle and works out the limits, which stay fixed until it is called again. The buttons and the
 * input field all pass their number to Choose, which alone changes the count and keeps the field,
 * the remainder and the apply button in line with it. OnApply sends the chosen count and closes
 * the window.
 */
using System.Globalization;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using item_meta;

namespace Ardo.Vehicles;

/// <summary>Converts universal pieces into pieces of one vehicle.</summary>
public sealed class VehiclePieceChangePopUp : UIBase2D, IUIParam<VehiclePieceChangePopUp.VehiclePieceChangeParam>
{
    const int ENOUGH = 50861, CHOOSE = 80107, DIGITS = 6;

    public Button m_btnCancle = null!, m_btnApply = null!, m_btnPlus = null!, m_btnMinus = null!, m_btnMax = null!;

    /// <summary>The number of universal pieces that would be left after the conversion.</summary>
    public Label m_lbUniversalPieceCount = null!;

    public InputField m_inputPieceCount = null!;
    public VehicleSlotUI m_ItemSlot = null!;
    public Node m_objEquip = null!;
    public Bar m_pbVehiclePiece = null!;
    public Label m_lbNeedPieceCount = null!, m_lbVehicleName = null!;
    public TextureWidget m_sprVehicleIcon = null!;

    VehicleItem m_mount;
    int m_changePieceCount, m_maxChangeCount, m_universalPieceCount;

    public override eUI_TYPE GetUIType() => eUI_TYPE.VehiclePieceChange;

    public override void Initialize()
    {
        // No lower check is needed, since Choose raises -1 to 0.
        m_btnMinus.Clicked.Add(() => Choose(m_changePieceCount - 1));
        m_btnMax.Clicked.Add(() => Choose(m_maxChangeCount));
        (m_inputPieceCount.NumbersOnly, m_inputPieceCount.CharacterLimit) = (true, DIGITS);
        m_inputPieceCount.Changed.Add(OnChangePieceCount);
    }

    public void Set(VehiclePieceChangeParam param)
    {
        m_mount = param.Mount;
        m_universalPieceCount = DataManager.Instance.Player?[SyncVar.PC_VEHICLE_UNIVERSAL_PIECE_COUNT] ?? 0;
        // The limit is what the next step still lacks or what the player has, whichever is less.
        // With 12 of 30 pieces, 40 universal ones give 18 and 10 give 10. A vehicle with more
        // pieces than needed, or at its highest grade, would give a negative number; it becomes 0,
        // since Math.Clamp in Choose throws if its maximum is below its minimum.
        m_maxChangeCount = Math.Max(0, Math.Min(m_mount.NeedPieceCount - m_mount.PieceCount, m_universalPieceCount));
        m_lbNeedPieceCount.Text = $"{m_mount.PieceCount}/{m_mount.NeedPieceCount}";
        m_lbVehicleName.Text = m_mount.ItemRow?.ItemName ?? "";
        m_sprVehicleIcon.mainTexture = ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(m_mount.Row.Item_piece_meta_link));
        m_pbVehiclePiece.Value = m_mount.PieceRate;
        m_ItemSlot.Set(m_mount, VehicleSlotUI.eGradeType.Begin);
        m_objEquip.Active = m_mount.IsEquip;
        // Needs the limits set above; it also fills the count texts and disables the apply button.
        Choose(0);
    }

    [Bound]
    void OnPlus()
    {
        // At the limit, the message appears only if the vehicle's need set it: with a limit of 18
        // and 40 universal pieces it does, but with a limit of 10 and 10 pieces the player has
        // simply run out.
        if (m_changePieceCount < m_maxChangeCount) Choose(m_changePieceCount + 1);
        else if (m_maxChangeCount != m_universalPieceCount) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ENOUGH));
    }

    void OnChangePieceCount()
    {
        // An empty field counts as 0.
        _ = int.TryParse(m_inputPieceCount.Value, CultureInfo.InvariantCulture, out int count);
        // Choose writes to the field itself, so an unchanged count ends here instead of going
        // round again. A typed 99 with a limit of 18 goes to Choose, which puts 18 into the field.
        if (count != m_changePieceCount) Choose(count);
    }

    void Choose(int nCount)
    {
        m_changePieceCount = Math.Clamp(nCount, 0, m_maxChangeCount);
        m_inputPieceCount.Value = $"{m_changePieceCount}";
        m_lbUniversalPieceCount.Text = $"{m_universalPieceCount - m_changePieceCount}";
        m_btnApply.DisabledReason = m_changePieceCount > 0 ? "" : LocalizeText.Translation(CHOOSE);
    }

    [Bound]
    void OnApply()
    {
        // An owned vehicle is named by its own id, any other by its stack of pieces. That id is 0
        // if there is no stack yet, while the meta id tells the kind of vehicle in each case.
        NetworkManager.Instance?.cq_vehicle_universal_piece_use(m_mount.IsSummoned ? m_mount.Mount.DbId : m_mount.PieceDbId, m_changePieceCount,
            m_mount.MetaId);
        SelfClose();
    }

    public readonly record struct VehiclePieceChangeParam(VehicleItem Mount);
}
