using Ardo.Costumes;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using item_meta;

namespace Ardo.Companions;

/// <summary>The pet window, with pages for grown pets, baby pets and the pet shop. All pages share one 3D preview.</summary>
public sealed class PetUI : UIBaseMenuCommon, IUIParam<PetUI.PetParam>
{
    const int EXP_UP = 23371;
    const float EFFECT_DURATION_FOOD = 0.8f, EFFECT_DURATION_CHANGE = 0.7f;

    public UIToggleGroup m_MainTabs = null!;
    public PetPage m_pPetPage = null!;
    public BabyPetPage m_pBabyPetPage = null!;
    public PetStoreLayer m_pStoreLayer = null!;
    public ModelStage m_stage = null!;

    /// <summary>Parent of the preview; hidden with the window.</summary>
    public Node m_objModelRoot = null!;

    /// <summary>The effects for a change of pet and for feeding.</summary>
    public Node m_objEffectChange = null!, m_objEffectFood = null!;

    /// <summary>The part of the effect for feeding that plays only for several pieces of food.</summary>
    public Node m_objEffectFeast = null!;

    /// <summary>The experience that the food gave.</summary>
    public Label m_lbExpUp = null!;

    /// <summary>The number of pets, and the maximum.</summary>
    public Label m_lbCount = null!;

    Routine? m_coEffectFood, m_coEffectChange;

    public enum eMainTab
    {
        _None = -1,
        Manage,
        BabyManage,
        Shop,
        _Max,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.Pet;

    public override void Initialize()
    {
        m_pPetPage.Initialize(ShowModel);
        m_pBabyPetPage.Initialize(ShowModel);
        m_pStoreLayer.Initialize(ShowModel);
        m_MainTabs.SetEvent((index, on) =>
        {
            if (on) SelectMainTab((eMainTab)index);
        });
        On<Message.ChangePetEquip>(message => m_pPetPage.ChangePetEquip(message.lEquipPetDbID));
        On<Message.ChangePetName>(m_pPetPage.ChangePetName);
        On<Message.GrowPet>(message => OnGrowPet(message.MaterialItemAddExp, message.UseCount));
        On<Message.ComebackPet>(OnComeback);
        On<Message.EvolveBabePet>(message => OnEvolve(message.itemInfo));
        On<Message.EvolvePetResultEffect>(message => m_objModelRoot.Active = !message.IsPlayEffect);
        On<Message.ChangeEquipPetInfo>(m_pPetPage.UpdateUI);
        On<Message.PetFoodUpdate>(OnRefresh);
        On<Message.PetInvestigateInfo>(message => m_pPetPage.OnInvestigateInfo(message.data, message.bisOn));
        On<Message.InventoryUpdateItemList>(OnRefresh);
    }

    public override void Set() => Set(new PetParam(eMainTab.Manage));

    public void Set(PetParam param)
    {
        m_MainTabs.ForceCheck((int)param.MainTab);
        SetCount();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        m_pPetPage.RefreshPetData();
        m_pBabyPetPage.RefreshBabyPetData();
        SetCount();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // The models in the template have no layer yet, so they get that of the window.
        m_objModelRoot.SetLayer(Node.Layer);
        m_objEffectFood.Active = m_objEffectChange.Active = false;
    }

    protected override void OnHide(bool bHide) => m_objModelRoot.Active = !bHide;

    void SelectMainTab(eMainTab eTab)
    {
        m_stage.Clear();
        m_pPetPage.Node.Active = eTab == eMainTab.Manage;
        m_pBabyPetPage.Node.Active = eTab == eMainTab.BabyManage;
        m_pStoreLayer.Node.Active = eTab == eMainTab.Shop;
        if (eTab != eMainTab.Shop) m_pStoreLayer.m_Grid.ScrollToStart();
        if (eTab == eMainTab.Manage) m_pPetPage.Open();
        else if (eTab == eMainTab.BabyManage) m_pBabyPetPage.Open();
    }

    void SetCount() => m_lbCount.Text = $"{PetManager.GetPetCount()}/{ConfigManager.Instance.config.inventory.max_inventory_pet}";

    /// <summary>Shows a pet's model, with an effect if it replaces another model.</summary>
    void ShowModel(item_data? row)
    {
        bool replaces = m_stage.Model is not null && row is not null;
        m_stage.Show(row, PetManager.RowOf(row) is { } pet ? model => PetController.AnimateModel(model, pet.Meta_id) : null);
        if (replaces) Shine(ref m_coEffectChange, m_objEffectChange, EFFECT_DURATION_CHANGE);
    }

    void OnGrowPet(int nExp, int nCount)
    {
        m_pPetPage.GrowPet();
        m_objEffectFeast.Active = nCount != 1;
        Shine(ref m_coEffectFood, m_objEffectFood, EFFECT_DURATION_FOOD);
        m_lbExpUp.Text = LocalizeText.Translation(EXP_UP, nExp);
        m_lbExpUp.Node.Active = false;
        m_lbExpUp.Node.Active = true;
        if (nCount > 0) m_stage.PlayOnce(unit_meta.AniType_e.Pet_Idle_03);
    }

    /// <summary>Called when a pet has been released: shows another pet.</summary>
    void OnComeback()
    {
        if (m_pPetPage.Node.Active) m_pPetPage.Open();
        SetCount();
    }

    void OnEvolve(ardo_define.ItemInfo item)
    {
        m_pBabyPetPage.EvolveResult(item);
        SetCount();
    }

    [Bound]
    void OnClickCollections() => CostumeUI.ShowCollections(eUI_TYPE.Pet);

    void Shine(ref Routine? routine, Node effect, float fTime)
    {
        routine?.Stop();
        effect.Active = false;
        effect.Active = true;
        routine = After(fTime, () => effect.Active = false, realTime: true);
    }

    public readonly record struct PetParam(eMainTab MainTab);
}
