namespace Ardo.Companions;

/// <summary>The list of toys in the window for a play request. The selected toy is shown in that window.</summary>
public sealed class PetToyBox_Request : PetToyBox
{
    public PlayPetRequestUI_Equip? m_EquipSlot;

    protected override void SetSelectToyData() => m_EquipSlot?.SetData(ChosenToy);
}
