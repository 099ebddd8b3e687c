/*
 * Shows the deployment slots and the details of the one selected by m_curSelectSlot, reading the
 * slot data from SpecializationManager at each redraw. SetPage and SelectSlot redraw the row of
 * slots and then the details with the matching buttons. The click handlers open popups or send
 * requests and change no slot themselves. OnRefreshSlot takes a changed slot, redraws what it
 * touches and plays the effect for opening or equipping.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>The specialization page with the deployed friends, whose levels increase the player's stats.</summary>
public sealed class SpecializationDeployLayer : SpecializationBaseLayer
{
    const int REMOVE_TITLE = 900982555, REMOVE = 900982715, OPEN_TITLE = 900982713, OPEN = 900982719, TOO_DARK = 900983121, GONE = 900984819;

    public float m_PlayEquipEffectLength = 0.3f, m_PlayOpenEffectLength = 2.5f;

    public SpecializationDeployInfoUI m_slotInfo = null!;
    public List<SpecializationSlotItem> m_slotItems = [];
    public Sprite m_sprMyFace = null!;

    /// <summary>Buttons for an occupied slot.</summary>
    public Node m_objChangeRoot = null!;

    public Button m_btn_Change = null!, m_btn_Equip = null!, m_btn_LockEnable = null!, m_btn_LockDisable = null!, m_btn_Delete = null!;
    public PriceAsset m_unlockCost = null!;

    /// <summary>
    /// Slot numbers start at 1, so the item of slot n is m_slotItems[n - 1].
    /// </summary>
    int m_curSelectSlot = 1;

    static SpecializationManager? Manager => SpecializationManager.Instance;

    SpecializationEquipInfo? Selected => Manager?.GetSlotInfo(m_curSelectSlot);

    public override void Initialize()
    {
        for (int i = 0; i < m_slotItems.Count; i++)
        {
            // Each handler needs its own copy. A captured i would be shared, and after the loop
            // each click would select slot m_slotItems.Count + 1.
            int slot = i + 1;
            m_slotItems[i].m_btnSelect.Clicked.Add(() => SelectSlot(slot));
        }
        m_slotInfo.Initialize();
    }

    /// <summary>Shows the page, and removes deployed friends whose characters no longer exist.</summary>
    public override void Show()
    {
        m_slotInfo.ForgetLevel();
        base.Show();
        // Count visits each slot, and CheckDeleted sends a removal request for each deleted
        // friend. Any would stop after the first one.
        if (Manager?.GetSlots().Count(slot => slot.CheckDeleted()) > 0) ShowMessage(GONE);
    }

    public override void SetPage()
    {
        // OnRefreshSlot only turns effects on, so they are reset here.
        foreach (SpecializationSlotItem slot in m_slotItems) slot.m_objOpenEffect.Active = slot.m_objEquipEffect.Active = false;
        m_sprMyFace.SpriteName = CharacterThumbnails.OfUnit(DataManager.Instance.Player?.UnitMetaData);
        ShowSlots();
        ShowSelected();
    }

    public void OnRefreshSlot(int slotNo, SpecialDeployStepTypes stepType)
    {
        if (!Node.ActiveInTree) return;
        ShowSlots();
        // The details change only if they are about the slot that has changed.
        if (slotNo == m_curSelectSlot) ShowSelected();
        // Guards the index slotNo - 1 below. The redraw above doesn't need it, as it goes through
        // the existing items.
        if (slotNo < 1 || slotNo > m_slotItems.Count)
        {
            Log.Error($"There is no deployment slot {slotNo}");
            return;
        }
        if (stepType == SpecialDeployStepTypes.Unequip) return;
        // A list from the server changes several slots at once, so their effects play together.
        bool opens = stepType == SpecialDeployStepTypes.Open;
        (opens ? m_slotItems[slotNo - 1].m_objOpenEffect : m_slotItems[slotNo - 1].m_objEquipEffect).Active = true;
        Play(opens ? m_PlayOpenEffectLength : m_PlayEquipEffectLength, static () => { });
    }

    void SelectSlot(int slot)
    {
        m_curSelectSlot = slot;
        // Must come before ShowSelected. SetData keeps the browsed level while slot and level are
        // unchanged, so without this a second click on the same slot wouldn't return to its own
        // level.
        m_slotInfo.ForgetLevel();
        ShowSlots();
        ShowSelected();
    }

    void ShowSlots()
    {
        for (int i = 0; i < m_slotItems.Count; i++)
        {
            m_slotItems[i].m_objSelect.Active = i + 1 == m_curSelectSlot;
            if (Manager?.GetSlotInfo(i + 1) is { } info) m_slotItems[i].BindData(info);
        }
    }

    void ShowSelected()
    {
        // A slot is locked, empty or occupied by the sign of its Pc_db_id, so just one of the
        // button groups below is shown. A locked slot without a table row counts as not reached.
        if (Selected is not { } info) return;
        m_slotInfo.SetData(info);
        m_objChangeRoot.Active = info.isEquipped;
        m_btn_Equip.Active = info.isEmpty;
        m_btn_LockEnable.Active = info is { isLock: true, isReached: true };
        m_btn_LockDisable.Active = info is { isLock: true, isReached: false };
        m_unlockCost.Node.Active = info.isLock;
        if (info.specialDeployMeta is { } row) m_unlockCost.Set(row.Cost_type, row.Cost);
    }

    [Bound]
    void OnClick_AddDeploy() => UIManager.Instance?.Open<SpecializationSocialPopup, SpecializationSocialPopup.Param>(
        eUI_TYPE.SpecializationSocialPopup, new(m_curSelectSlot, SpecializationSocialPopup.eTab.Friend));

    [Bound]
    void OnClick_DelDeploy()
    {
        // Keeps the slot for which the question was asked, even if the selection changes before
        // the answer.
        int slot = m_curSelectSlot;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(REMOVE_TITLE), LocalizeText.Translation(REMOVE),
            () => NetworkManager.Instance?.cq_specialization_deploy_del(slot));
    }

    [Bound]
    void OnClick_LockDeploy() => ShowMessage(TOO_DARK, Selected?.specialDeployMeta?.Slot_open_level ?? 0);

    [Bound]
    void OnClick_UnLockDeploy()
    {
        if (Selected is not { isLock: true, specialDeployMeta: { } row } info) return;
        UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyParam(
            LocalizeText.Translation(OPEN_TITLE), LocalizeText.Translation(OPEN), row.Cost_type, row.Cost, () =>
            {
                // Checked on confirmation, so that the money owned at that moment counts.
                if (InventoryManager.CheckPriceAndShowMessage(row.Cost_type, row.Cost))
                    NetworkManager.Instance?.cq_specialization_deploy_unlock(info.slotNo);
            }));
    }
}
