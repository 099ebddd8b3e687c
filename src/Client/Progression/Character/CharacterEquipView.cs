using Ardo.Data;
using Ardo.Items;

namespace Ardo.Progression;

/// <summary>Shows the equipment of the viewed character; clicking an item opens its details.</summary>
public sealed class CharacterEquipView : Component, ICharacterUISetting
{
    /// <summary>The equipment slots in the same order as in the inventory.</summary>
    public List<EquipSlotItem> m_EquipSlots = [];

    public void Initialize()
    {
        CharacterInfo viewed = DataManager.Instance.Access<CharacterInfo>();
        for (int i = 0; i < m_EquipSlots.Count; i++) m_EquipSlots[i].Set(i + 1, viewed.GetOtherEquipItemDbId(i + 1), ItemDetail.Look);
    }
}
