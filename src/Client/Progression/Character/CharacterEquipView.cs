using Ardo.Data;
using Ardo.Items;

namespace Ardo.Progression;

/// <summary>What the viewed character wears; a tap shows the thing.</summary>
public sealed class CharacterEquipView : Component, ICharacterUISetting
{
    /// <summary>By their places, as in the bag.</summary>
    public List<EquipSlotItem> m_EquipSlots = [];

    public void Initialize()
    {
        CharacterInfo viewed = DataManager.Instance.Access<CharacterInfo>();
        for (int i = 0; i < m_EquipSlots.Count; i++) m_EquipSlots[i].Set(i + 1, viewed.GetOtherEquipItemDbId(i + 1), ItemDetail.Look);
    }
}
