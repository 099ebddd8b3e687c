using Ardo.Assets;
using Ardo.Commerce;
using Ardo.Companions;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using dialogue_meta;
using npc_meta;

namespace Ardo.Social;

/// <summary>The page of an NPC: a 3D model with dialogue, the NPC's profile, and the items that the player can give him.</summary>
public sealed class NPCInfoUI : Component
{
    const int GREW = 23383;

    /// <summary>Seconds for which the NPC's line is shown before the player can request the next line.</summary>
    const float PAUSE = 2;

    const string STANDS = "standing_idle01", SITS = "sit_loop", THANKS = "talk";

    public Label m_lbIndex = null!, m_lbName = null!, m_lbSubName = null!, m_lbDialog = null!;
    public NPCLikeInfo m_pLikeInfo = null!;
    public NPCProfile m_pNPCProfile = null!;
    public NPCGiftList m_pGiftList = null!;
    public UIToggleGroup m_tabGroup = null!;
    public Button m_btnChangeCharImage = null!, m_btnVoice = null!, m_btnChangeDialog = null!;
    public Node m_objEffectChange = null!, m_objEffectGift = null!, m_objModelRoot = null!;
    public ModelStage m_stage = null!;

    /// <summary>The NPC's picture, if there is one. It replaces the 3D model.</summary>
    public TextureWidget m_texProfile = null!;

    /// <summary>The frame and the background of the NPC's card.</summary>
    public Sprite m_sprCardFrame = null!, m_sprCardBg = null!;

    NpcInfo m_pNpcInfo = null!;
    bool m_bChangeAbleDialog = true;
    int m_nPreFavorValue;

    public enum eTAB
    {
        None = -1,
        Profile = 0,
        GIFT = 1,
    }

    public void Set(NpcInfo npc)
    {
        m_pNpcInfo = npc;
        m_nPreFavorValue = npc.Percent;
        m_lbIndex.Text = $"No. {npc.Index}";
        (m_lbName.Text, m_lbSubName.Text) = (npc.NpcLikeData.Npc_name, npc.NpcLikeData.Profile_nickname);
        (m_sprCardFrame.SpriteName, m_sprCardBg.SpriteName) = (npc.NpcLikeData.Card_frame_path + "_big", npc.NpcLikeData.Card_frame_path + "_bg");
        m_pNPCProfile.Set(npc.NpcLikeData);
        m_btnVoice.Active = !string.IsNullOrEmpty(npc.Npc?.Voice);
        m_objModelRoot.SetLayer(Node.Layer); // models from templates have no layer of their own
        m_texProfile.Active = npc.Npc?.ProfileImage is { Length: > 0 };
        if (m_texProfile.Active) ShowPicture(npc.Npc!);
        else m_stage.Show(npc.Unit?.Look);
        Fill();
        Stand();
        if (Lines(SpeechType_e.Normal) is [var first, ..]) m_lbDialog.Text = first;
    }

    /// <summary>
    /// Updates the page after the server has sent the NPC's friendship value. The server also sends it when the player has changed the NPC's pose.
    /// </summary>
    public void RefreshUI(bool bUnlocked)
    {
        if (m_pNpcInfo.Percent > m_nPreFavorValue && !bUnlocked) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(GREW));
        m_nPreFavorValue = Math.Max(m_nPreFavorValue, m_pNpcInfo.Percent);
        Fill();
        Stand();
        if (Lines(bUnlocked ? SpeechType_e.SendGift : SpeechType_e.GetGift) is not [var thanks, ..]) return;
        StopRoutines();
        m_lbDialog.Text = thanks;
        m_bChangeAbleDialog = false;
        m_stage.Play(THANKS);
        Shine(m_objEffectGift);
        After(PAUSE, () =>
        {
            Stand();
            SaySomething();
            m_bChangeAbleDialog = true;
        });
    }

    public void Close()
    {
        StopRoutines();
        m_stage.Clear();
        m_objEffectChange.Active = m_objEffectGift.Active = false;
        m_bChangeAbleDialog = true;
    }

    /// <summary>Hides the model together with the window. The window is only moved off screen, which doesn't affect the model.</summary>
    public void HideModel(bool bHide) => m_objModelRoot.Active = !bHide;

    protected override void OnCreated()
    {
        m_tabGroup.SetEvent(OnChangeTab);
        m_pGiftList.Initialize(OnSendGift);
    }

    [Bound]
    void onClickChangeCharImage()
    {
        NetworkManager.Instance?.cq_npclike_artwork(m_pNpcInfo.NpcLikeData.Meta_id, 0, m_pNpcInfo.ArtworkFlag == 1 ? 0 : 1);
        Shine(m_objEffectChange);
    }

    [Bound]
    void onClickPlayVoice() => SoundManager.Instance?.PlayNPCVoice(m_pNpcInfo.Npc?.Voice ?? "", bDialogue: false);

    [Bound]
    void onClickChangeDialog()
    {
        if (!m_bChangeAbleDialog) return;
        SaySomething();
        m_bChangeAbleDialog = false;
        After(PAUSE, () => m_bChangeAbleDialog = true);
    }

    void ShowPicture(npc_data npc)
    {
        const int WHOLE = 660;
        m_texProfile.Texture = RuntimeObjectManager.Instance?.Load<Texture>("bundle/ui/texture/npc/" + npc.ProfileImage);
        m_texProfile.UvRect = SimpleStoreUI.GetNPCRect(npc.Texture_rect);
        m_texProfile.Width = (int)(WHOLE * m_texProfile.UvRect.Width);
    }

    void OnSendGift(long item) => NetworkManager.Instance?.cq_npclike_update(m_pNpcInfo.NpcLikeData.Meta_id, item, 0);

    void OnChangeTab(int nIndex, bool bValue)
    {
        if (!bValue) return;
        m_pGiftList.Node.Active = nIndex == (int)eTAB.GIFT;
        m_pNPCProfile.Node.Active = nIndex == (int)eTAB.Profile;
        m_pGiftList.InitList();
    }

    void Fill()
    {
        m_pLikeInfo.Set(m_pNpcInfo);
        m_pGiftList.InitList();
        m_btnChangeCharImage.Active = m_pNpcInfo.FavorPercent >= 100;
        m_btnChangeDialog.Active = Lines(SpeechType_e.Normal).Count > 1;
    }

    /// <summary>Plays the idle animation for the pose that the player has chosen for this NPC: sitting or standing.</summary>
    void Stand() => m_stage.Play(m_pNpcInfo.ArtworkFlag == 1 ? SITS : STANDS);

    /// <summary>Shows a random line other than the current one.</summary>
    void SaySomething()
    {
        if (Lines(SpeechType_e.Normal).FindAll(line => line != m_lbDialog.Text) is { Count: > 0 } lines)
            m_lbDialog.Text = lines[App.Random.Next(lines.Count)];
    }

    List<string> Lines(SpeechType_e type) => [.. (m_pNpcInfo.NpcLikeData.Like_dialogues ?? [])
        .Where(line => line.Type == (int)type && line.Like_min <= m_pNpcInfo.Percent && m_pNpcInfo.Percent <= line.Like_max).Select(line => line.Dialogue)];

    void Shine(Node effect)
    {
        effect.Active = false;
        effect.Active = true;
        After(PAUSE, () => effect.Active = false);
    }
}
