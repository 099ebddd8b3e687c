namespace Ardo.Companions;

/// <summary>The toys beside the question whether two pets shall play; the window shows which one comes along.</summary>
public sealed class PetToyBox_Request : PetToyBox
{
    public PlayPetRequestUI_Equip? m_EquipSlot;

    protected override void SetSelectToyData() => m_EquipSlot?.SetData(ChosenToy);
}
