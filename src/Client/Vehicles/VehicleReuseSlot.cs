using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Vehicles;

/// <summary>A kind of vehicle in the list, with its progress towards being summoned or upgraded.</summary>
public sealed class VehicleReuseSlot : Row<VehicleItem>
{
    const int NOT_HERE = 50850, TOP = 50852, LEVEL_FIRST = 57743, READY = 57744, WAITS = 81513;

    public VehicleSlotUI m_pVehicleSlot = null!;
    public Bar m_pbPiece = null!;
    public TextureWidget m_texPieceIcon = null!;
    public Label m_lbNeedPieceCount = null!, m_lbState = null!;

    /// <summary>Shown if the player doesn't own the vehicle.</summary>
    public Node m_objBlock = null!;

    /// <summary>Shown for a vehicle that needs no pieces.</summary>
    public Node m_objEvent = null!;

    /// <summary>The effect behind a full bar of pieces, and the mark on the bar while the vehicle's level is too low for the next grade.</summary>
    public Node m_objEffectMax = null!, m_objLimitLevel = null!;

    public Node m_objSelect = null!, m_objEquip = null!;
    public BadgeComponent m_cpBadge = null!;

    protected override void Show(VehicleItem mount)
    {
        bool top = mount.NeedPieceCount == 0;
        m_objBlock.Active = !mount.IsSummoned;
        m_objEquip.Active = mount.IsEquip;
        m_pbPiece.Value = top ? 1 : mount.PieceRate;
        m_lbNeedPieceCount.Text = top ? LocalizeText.Translation(TOP) : $"{mount.PieceCount}/{mount.NeedPieceCount}";
        m_pbPiece.FillSprite = mount.IsSummoned ? "evolve_progressbar_front" : "summons_progressbar_front";
        bool isLimited = mount.IsEnough && mount.IsSummoned && !mount.IsMaxLevel;
        (m_objLimitLevel.Active, m_objEffectMax.Active) = (isLimited, mount.IsEnough && !isLimited);
        item_data? piece = MetaTable.Instance.Get<item_data>(mount.Row.Item_piece_meta_link);
        m_texPieceIcon.mainTexture = ItemManager.GetIconTexture(piece);
        m_objEvent.Active = piece is null;
        m_texPieceIcon.Active = m_pbPiece.Active = m_lbNeedPieceCount.Active = piece is not null;
        int state = !mount.IsSummoned ? NOT_HERE : mount.IsEnough ? mount.IsMaxLevel ? READY : LEVEL_FIRST : mount.IsEquip ? WAITS : 0;
        m_lbState.Text = state == 0 ? "" : LocalizeText.Translation(state);
        m_pVehicleSlot.Set(mount, !mount.IsEnough ? VehicleSlotUI.eGradeType.Begin : mount.IsSummoned ? VehicleSlotUI.eGradeType.Upgrade
            : VehicleSlotUI.eGradeType.Summon);
        m_cpBadge.Set(mount.IsSummoned ? mount.Mount.DbId : mount.PieceDbId > 0 ? mount.PieceDbId : -1, eBadgeType.VehicleInfoItem);
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;
}
