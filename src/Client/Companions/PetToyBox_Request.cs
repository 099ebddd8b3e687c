namespace Ardo.Companions;

/// <summary>The list of toys in the window that asks another player to let the pets play together. The selected toy is shown in that window.</summary>
public sealed class PetToyBox_Request : PetToyBox
{
    public PlayPetRequestUI_Equip? m_EquipSlot;

    protected override void SetSelectToyData() => m_EquipSlot?.SetData(ChosenToy);
}
