using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;

namespace Ardo.Items;

/// <summary>Shows the player's character with its equipment slots and main stats.</summary>
public sealed class EquipmentView : Component
{
    /// <summary>The slots in this order: weapons, helmet, armour, shoes, necklace, rings, earring, bracelet.</summary>
    public List<EquipSlotItem> m_EquipSlots = [];

    public PlayerView.PlayerViewBox m_playerViewBox = new();
    public Label m_power = null!, m_attack = null!, m_defence = null!, m_health = null!;

    /// <summary>Scale of the character model, in UI units per metre.</summary>
    const float FIGURE_SCALE = 190;

    const int WHERE_FROM = 78097;

    PlayerView? m_view;
    string m_strShown = "";

    /// <summary>Whether the slots were filled since the view was opened. From then on, a changed slot flashes.</summary>
    bool m_bSeen;

    /// <summary>Called with the item's id when a worn item is clicked.</summary>
    public Action<long>? Pressed { get; set; }

    public void Refresh()
    {
        Equip worn = DataManager.Instance.Access<Equip>();
        for (int i = 0; i < m_EquipSlots.Count; i++)
        {
            long before = m_EquipSlots[i].DbId;
            m_EquipSlots[i].Set(i + 1, worn.GetItem(EquippedItems.SlotAt(i + 1)), Pressed);
            if (m_bSeen && m_EquipSlots[i].DbId is not 0 and var now && now != before) m_EquipSlots[i].Flash();
        }
        m_bSeen = true;
        if (DataManager.Instance.Player is { } player)
        {
            m_power.Text = UiFormat.Number(player[SyncVar.PC_COMBAT_POWER]);
            m_attack.Text = UiFormat.Number(player[SyncVar.UNIT_ATTACKPOWER]);
            m_defence.Text = UiFormat.Number(player[SyncVar.UNIT_DEFENSE]);
            m_health.Text = UiFormat.Number(player[SyncVar.UNIT_MAXHP]);
        }
        ShowCharacter($"{string.Join(',', worn.IeDicEquipDbIDs.Values)} {string.Join(',', worn.CloneCostumes())} {worn.GetSystemCostume()} "
            + $"{worn.DisableHelmet} {worn.AllDisableCostume}");
    }

    protected override void Start()
    {
        Watch(() => DataManager.Instance.Player?[SyncVar.PC_COMBAT_POWER], _ =>
        {
            if (Node.ActiveInTree) Refresh();
        }, skipFirst: true);
        foreach (EquipSlotItem slot in m_EquipSlots) slot.PressedEmpty = () => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(WHERE_FROM));
    }

    protected override void OnDisabled() => m_bSeen = false;

    /// <summary>Updates the character model if equipment, costumes or their visibility have changed.</summary>
    void ShowCharacter(string worn)
    {
        if (UnitManager.Instance?.PC is null || worn == m_strShown) return;
        m_strShown = worn;
        ShowCharacter(static view => view.SetMy(bViewSystemCostume: true, LayerSet: true));
    }

    /// <summary>Shows a character model between the slots and lets <paramref name="dress"/> set its look.</summary>
    public void ShowCharacter(Action<PlayerView> dress)
    {
        m_view = PlayerView.GetPlayerView(m_view, m_playerViewBox.objPlayerViewParent, m_playerViewBox.spinWithMouse);
        if (m_view is null) return;
        dress(m_view);
        m_view.Node.SetLayer(Node.Layer);
        m_view.Node.LocalScale = Vector3.One * FIGURE_SCALE;
    }
}
