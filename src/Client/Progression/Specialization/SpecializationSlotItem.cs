using Ardo.Data;
using Ardo.People;
using unit_meta;

namespace Ardo.Progression;

/// <summary>Shows a deployment slot with the line that connects it with the player.</summary>
public sealed class SpecializationSlotItem : Component
{
    const int LEVEL = 51038;

    public Sprite m_sprFace = null!;
    public Label m_lblLev = null!, m_lblLockCond = null!;
    public ChangeMark m_change = null!;

    /// <summary>The lines for a locked slot, an empty one, an occupied one, and one with a friend of the highest level.</summary>
    public List<Node> m_objLines = [];

    /// <summary>The views for a locked, an unlockable, an empty and an occupied slot.</summary>
    public Node m_objLock = null!, m_objUnlock = null!, m_objEmpty = null!, m_objFace = null!;

    public Node m_objSelect = null!;

    /// <summary>Shown for a moment after the slot was unlocked, and after a friend was deployed in it.</summary>
    public Node m_objOpenEffect = null!, m_objEquipEffect = null!;

    public Button m_btnSelect = null!;

    public void BindData(SpecializationEquipInfo info)
    {
        int line = info.isLock ? 0 : info.level <= 0 ? 1 : info.isMaxLev ? 3 : 2;
        for (int i = 0; i < m_objLines.Count; i++) m_objLines[i].Active = i == line;
        m_objLock.Active = info is { isLock: true, isReached: false };
        m_objUnlock.Active = info is { isLock: true, isReached: true };
        m_objEmpty.Active = info.isEmpty;
        m_objFace.Active = !info.isLock;
        m_lblLockCond.Text = LocalizeText.Translation(LEVEL, info.specialDeployMeta?.Slot_open_level ?? 0);
        m_lblLev.Text = LocalizeText.Translation(LEVEL, info.level);
        m_sprFace.SpriteName = CharacterThumbnails.OfUnit(MetaTable.Instance.Get<unit_data>(info.deployInfo?.Unit_meta_id ?? 0));
        m_change.Set(info.levelVariation);
    }
}
