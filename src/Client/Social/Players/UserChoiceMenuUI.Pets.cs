using Ardo.Companions;
using Ardo.Items;
using Ardo.Wire;
using Ardo.World;
using money_meta;

namespace Ardo.Social;

// What the pets of two players can do together.
public sealed partial class UserChoiceMenuUI
{
    public Button m_btnMating = null!, m_btnPlay = null!;

    void InitializePets()
    {
        m_btnMating.Clicked.Add(() => Meet(bPlay: false));
        m_btnPlay.Clicked.Add(() => Meet(bPlay: true));
    }

    void SetPets(UnitData other)
    {
        bool both = !PetManager.Instance.IsCommuneAnimationPlay() && PetManager.OwnPetDbId != 0 && other[SyncVar.PC_PET_META_ID] != 0;
        ConfigManager.Pet rules = ConfigManager.Instance.config.pet;
        m_btnPlay.isEnabled = both;
        m_btnMating.isEnabled = both && PetManager.IsAcquirePet && InventoryManager.CheckEnoughPrice((money_type_e)rules.petmatingcostType, rules.petmatingcostCount);
    }

    void Meet(bool bPlay)
    {
        if (IsHunt) return;
        int other = m_nOtherInstantId;
        SelfClose();
        PetManager.Instance.Meet(other, bPlay);
    }
}
