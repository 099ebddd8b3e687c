using Ardo.Combat;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using character_meta;
using item_meta;
using pet_meta;

namespace Ardo.Companions;

/// <summary>
/// Tutorial in which the player's pet plays with the pet of an NPC: the player sends a request, the NPC accepts, and the player gets the usual buff. The
/// tutorial counts as done even if the player walks away or closes it.
/// </summary>
public sealed class UITutorialGuide_PetPlaying : UIBase2D, IUIParam<UIEmptyParam>, ITakesTap
{
    /// <summary>Seconds until the NPC answers, and the distances in metres at which the camera returns to the player and at which the tutorial ends.</summary>
    const float THINKS = 2, IN_VIEW = 4, EARSHOT = 14;
    const int PET_PLAY_WAIT_TIME = 10, PET_NAME = 77313, POWER = 54264, NO_PET = 77306, NO_PARTNER = 77307;

    public Node m_objHello = null!, m_objUserChoice = null!, m_objPlayRequest = null!, m_objPRRequest = null!, m_objPRSelect = null!, m_objPRWaitEffect = null!;
    public Button m_btnOpenUserChoice = null!, m_btnPetPlaying = null!, m_btnPRSelect = null!, m_btnPRSelectToy = null!, m_btnPRRequest = null!;
    public Sprite m_sprUCChar = null!;
    public Label m_lbUCLevel = null!, m_lbUCName = null!, m_lbUCGuild = null!, m_lbUCPower = null!;
    public PetItemSlot m_slotPRMine = null!, m_slotPROther = null!;
    public ItemSlotUI m_slotPRToy = null!;

    /// <summary>All toys. The one that the NPC provides is selected.</summary>
    public RowPool<int> m_gridPRToy = null!;

    public Label m_lbPRToyName = null!, m_lbPRToyCount = null!, m_lbPRWaitTime = null!, m_lbBuff = null!, m_lbBuffDesc = null!;

    bool m_bPlays;

    Node? m_page;

    /// <summary>The toy that the NPC provides.</summary>
    static item_data? Toy => MetaTable.Instance.Get<item_data>(ConfigManager.Instance.config.pet.pet_play_item.FirstOrDefault()?.item_meta_id ?? 0);

    public override eUI_TYPE GetUIType() => eUI_TYPE.TutorialGuide_PetPlaying;

    public override void Initialize()
    {
        m_btnOpenUserChoice.Clicked.Add(() =>
        {
            Show(m_objUserChoice);
            // The guide darkens the screen, so it starts only after the player has clicked the greeting.
            TutorialManager.Instance.StartPetPlayGuide();
        });
        m_btnPRSelect.Clicked.Add(() => m_objPRSelect.Active = true);
        m_btnPRRequest.Clicked.Add(() => StartRoutine(coUpdatePRWaitTime()));
    }

    public void Set(UIEmptyParam param)
    {
        int problem = PetManager.OwnPetDbId == 0 ? NO_PET : !PetPlayPartner.Come() ? NO_PARTNER : 0;
        Show(problem == 0 ? m_objHello : null);
        if (problem != 0)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(problem));
            SelfClose();
            return;
        }
        character_data? row = MetaTable.Instance.Get<character_data>(PetPlayPartner.CHARACTER);
        m_sprUCChar.SpriteName = row is null ? "" : GameDataFunc.GetThumbnail(row);
        (m_lbUCName.Text, m_lbUCGuild.Text) = (PetPlayPartner.Name, PetPlayPartner.GuildName);
        (m_lbUCLevel.Text, m_lbUCPower.Text) = ($"LV.{PetPlayPartner.LEVEL}", $"{LocalizeText.Translation(POWER)} {UiFormat.Number(PetPlayPartner.POWER)}");
    }

    /// <summary>Handles a click on the NPC like a click on his greeting.</summary>
    bool ITakesTap.OnTap(int nInstantId)
    {
        if (nInstantId != PetPlayPartner.ID) return false;
        if (m_btnOpenUserChoice.Node.ActiveInTree) m_btnOpenUserChoice.Clicked.Invoke();
        return true;
    }

    /// <summary>Tells the server that the tutorial is done. If the pets are playing, the tutorial has been reported as done already.</summary>
    protected override void OnClose()
    {
        StopRoutines();
        if (!m_bPlays) NetworkManager.Instance?.cn_guide_input(spawn_ani_completed: false, skip_guide: false, pet_completed: false, cutscene3_end: false);
        PetPlayPartner.Leave();
        base.OnClose();
    }

    protected override void Update()
    {
        // The speech bubble is hidden while a window or the menu is open.
        if (m_page == m_objHello) m_objHello.Active = !NoticeQueue.Instance.IsBlocked(eNOTICE_PRIORITY.Speech);
        if (m_bPlays) return;
        float away = PetPlayPartner.Distance;
        if (away > IN_VIEW) PetPlayPartner.LookBack();
        if (away > EARSHOT) SelfClose();
    }

    void Show(Node? page)
    {
        m_page = page;
        foreach (Node other in (Node[])[m_objHello, m_objUserChoice, m_objPlayRequest]) other.Active = other == page;
    }

    [Bound]
    void OnClickPetPlaying()
    {
        Show(m_objPlayRequest);
        (m_objPRSelect.Active, m_objPRWaitEffect.Active, m_lbPRWaitTime.Node.Active, m_btnPRRequest.isEnabled) = (false, true, false, false);
        m_slotPRMine.SetOwn(bLevel: false);
        m_slotPROther.SetData(MetaTable.Instance.Get<pet_data>(PetPlayPartner.PET)?.Item_meta_link ?? 0, LocalizeText.Translation(PET_NAME));
        m_slotPRToy.SetEmpty();
        m_lbPRToyName.Text = m_lbPRToyCount.Text = "";
        if (Toy is not { } toy) return;
        m_gridPRToy.Fill(ConfigManager.Instance.config.pet.pet_play_item.Select(item => item.item_meta_id));
        m_gridPRToy.Choose(item => item == toy.Meta_id);
        m_gridPRToy.Rows.OfType<PetToySlot>().First(slot => slot.Data == toy.Meta_id).Lend();
        PetManager.SetPetPlayItem(toy.Meta_id, m_lbBuff, m_lbBuffDesc);
    }

    [Bound]
    void OnClickPRSelectToy()
    {
        m_objPRSelect.Active = false;
        m_btnPRRequest.isEnabled = true;
        if (Toy is not { } toy) return;
        m_slotPRToy.Set(toy, toy.Grade, 0, 0);
        (m_lbPRToyName.Text, m_lbPRToyCount.Text) = (toy.ItemName, UiFormat.Price(1, 1));
    }

    IEnumerator coUpdatePRWaitTime()
    {
        m_btnPRRequest.isEnabled = m_btnPRSelect.isEnabled = false;
        (m_objPRWaitEffect.Active, m_lbPRWaitTime.Node.Active) = (false, true);
        for (float time = 0; time < THINKS; time += Clock.Delta)
        {
            m_lbPRWaitTime.Text = $"{PET_PLAY_WAIT_TIME - (int)time}";
            yield return null;
        }
        m_lbPRWaitTime.Text = $"{PET_PLAY_WAIT_TIME - (int)THINKS}";
        Show(null);
        m_bPlays = true;
        PetManager pets = PetManager.Instance;
        pets.ExpectPlay(PetPlayPartner.ID);
        NetworkManager.Instance?.cn_guide_input(spawn_ani_completed: false, skip_guide: false, pet_completed: true, cutscene3_end: false);
        for (float silent = 0; silent < THINKS && !pets.IsCommuneAnimationPlay(); silent += Clock.Delta) yield return null;
        while (pets.IsCommuneAnimationPlay()) yield return null;
        MessageSender.Instance.GuideResume();
        SelfClose();
    }
}
