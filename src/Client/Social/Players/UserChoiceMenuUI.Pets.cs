/*
 * Decides whether the pets of both players can play or mate, and starts either. SetPets gives each
 * button the reason why it is disabled, empty if it can be used, each time the menu is filled.
 * Both clicks end in Meet, told apart by bPlay.
 */
using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using Ardo.World;
using money_meta;

namespace Ardo.Social;

// The buttons for what the pets of two players can do together.
public sealed partial class UserChoiceMenuUI
{
    const int AT_IT = 83064, NO_PET = 83065, HAS_NO_PET = 83066, NO_ROOM = 83067, COSTS = 83068;

    public Button m_btnMating = null!, m_btnPlay = null!;

    void InitializePets()
    {
        m_btnMating.Clicked.Add(() => Meet(bPlay: false));
        m_btnPlay.Clicked.Add(() => Meet(bPlay: true));
    }

    void SetPets(UnitData other)
    {
        ConfigManager.Pet rules = ConfigManager.Instance.config.pet;
        money_type_e money = (money_type_e)rules.petmatingcostType;
        string why = Words(PetManager.Instance.IsCommuneAnimationPlay() ? AT_IT : PetManager.OwnPetDbId == 0 ? NO_PET
            : other[SyncVar.PC_PET_META_ID] == 0 ? HAS_NO_PET : 0, other.UnitName);
        m_btnPlay.DisabledReason = why;
        // What prevents playing prevents mating too. Mating also needs IsAcquirePet and then the
        // price, so the player reads the first obstacle in that order.
        m_btnMating.DisabledReason = why.Length > 0 ? why : !PetManager.IsAcquirePet ? LocalizeText.Translation(NO_ROOM)
            : InventoryManager.CheckEnoughPrice(money, rules.petmatingcostCount) ? ""
            : LocalizeText.Translation(COSTS, UiFormat.Amount(money, rules.petmatingcostCount));
    }

    void Meet(bool bPlay)
    {
        if (IsHunt) return;
        int other = m_nOtherInstantId;
        SelfClose();
        PetManager.Instance.Meet(other, bPlay);
    }
}
