namespace Ardo.Data;

/// <summary>The selected pet toy of each character.</summary>
public sealed class PetPlayItemUserData
{
    public Dictionary<long, int> ListPetPlayItem = [];
}
