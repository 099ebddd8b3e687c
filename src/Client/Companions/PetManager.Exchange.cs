using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_inventory;
using item_meta;
using petmating_meta;

namespace Ardo.Companions;

// Two players whose pets meet: one asks, the other answers, and then both look on. Every way in which it can end gives everything back.
public sealed partial class PetManager
{
    /// <summary>Further than that nobody asks.</summary>
    public const float OTHER_DIST = 3;

    const int NO_BABY = 54039, OTHER_KIND = 54004, IN_MOOD = 54077, OTHER_IN_MOOD = 54018, TOO_FAR = 54078;
    const int MATING_YES = 54054, MATING_NO = 54052, MATING_OWN_YES = 54055, MATING_GONE = 54076;
    const int PLAY_YES = 54062, PLAY_NO = 54060, PLAY_OWN_YES = 54063, PLAY_GONE = 54074, ASKS_TOO = 81072;
    const string LOVE = "bundle/effect/prefabs/common/fx_pet_love_01", PLAYING = "bundle/effect/prefabs/common/fx_pet_playing_01";

    /// <summary>Seconds after the last step, beyond what the other player may think.</summary>
    const float GRACE = 6;

    const float NEAR = 1.5f, MATING_DIST = 0.3f, PLAY_DIST = 0.5f, MATING_TIME = 3, PLAY_TIME = 5.5f, SECOND = 0.3f, PATIENCE = 6;

    static readonly eUI_TYPE[] s_matingWindows = [eUI_TYPE.MatingPet], s_playWindows = [eUI_TYPE.PlayPetRequest, eUI_TYPE.PlayPetResponse];

    int m_nExchangePlayerInstantId;
    eEXCHANGE m_eExchange;

    /// <summary>The pets shall play; otherwise they shall mate.</summary>
    bool m_bPlayAsk;
    Routine? m_coExchange, m_coDeadline;

    /// <summary>How far an exchange has come.</summary>
    enum eEXCHANGE
    {
        None,

        /// <summary>The other player asks.</summary>
        Asked,

        /// <summary>The player asks, or is about to.</summary>
        Asking,

        /// <summary>Both players ask for the same: the player's own question says yes to the other one.</summary>
        BothAsk,

        /// <summary>The other player has agreed to a mating, whose result comes next.</summary>
        Agreed,

        /// <summary>The pets are together, and all windows are hidden.</summary>
        Together,
    }

    /// <summary>Something goes on with another player.</summary>
    public bool IsExchange => m_nExchangePlayerInstantId != 0;

    static bool IsBusy => UIManager.Instance is not { } ui || ui.IsOpenMenu() || Instance.IsCommuneAnimationPlay()
        || ui.IsOpenUI(eUI_TYPE.DungeonReady) || s_matingWindows.Concat(s_playWindows).Any(ui.IsOpenUI);

    static NetworkManager? Net => NetworkManager.Instance;

    bool IsRequestUser => m_eExchange is eEXCHANGE.Asking or eEXCHANGE.BothAsk or eEXCHANGE.Agreed;

    /// <summary>Two pets are busy with each other, so the windows keep still.</summary>
    public bool IsCommuneAnimationPlay() => m_eExchange >= eEXCHANGE.Agreed;

    /// <summary>The player asks for somebody's pet; from afar he is told to come closer.</summary>
    public void Meet(int nInstantId, bool bPlay)
    {
        if (UnitManager.Instance is not { PC: { } pc } units || units.GetUnit(nInstantId) is not { } other) return;
        if (Vector3.Distance(pc.p_Transform.Position, other.p_Transform.Position) >= OTHER_DIST)
        {
            Auto.AutoPlayManager.Instance.WaitForPlayer();
            Tell(TOO_FAR);
        }
        else if (bPlay) GetPlayTargetPetInfo(nInstantId, bRequestUser: true);
        else GetMatingTargetPetInfo(nInstantId, bRequestUser: true);
    }

    public void GetMatingTargetPetInfo(int nInstantId, bool bRequestUser) => Begin(nInstantId, bRequestUser, bPlay: false);

    public void GetPlayTargetPetInfo(int nInstantId, bool bRequestUser)
    {
        if (GetPetBuffId() == 0) Begin(nInstantId, bRequestUser, bPlay: true);
        else
        {
            // Whoever is asked has to answer all the same.
            if (!bRequestUser) Net?.cq_pet_play_response(false);
            EndExchange();
            Tell(IN_MOOD);
        }
    }

    /// <summary>The other one's pet is known: the window that fits opens.</summary>
    public void SetExchangeTargetInfo(ItemInfo? pPet, int nPetBuffId, int nRemainCount)
    {
        int other = m_nExchangePlayerInstantId;
        Delay();
        item_data? theirs = MetaTable.Instance.Get<item_data>(pPet?.Item_meta_id ?? 0);
        item_data? own = ItemManager.GetItemMeta(UnitManager.Instance?.PC?.p_UnitData.PetDbId ?? 0);
        if (!IsExchange)
        {
            if (pPet is not null) MessageSender.Instance.OtherPetInfo(pPet);
        }
        else if (theirs is null || own is null) Decline(OTHER_KIND);
        else if (m_bPlayAsk && nPetBuffId != 0) Decline(OTHER_IN_MOOD);
        else if (m_bPlayAsk && IsRequestUser)
            UIManager.Instance?.Open<PlayPetRequestUI, PlayPetRequestUI.PetParam>(eUI_TYPE.PlayPetRequest, new(other, pPet!));
        else if (m_bPlayAsk) UIManager.Instance?.Open<PlayPetResponseUI, PlayPetResponseUI.PetParam>(eUI_TYPE.PlayPetResponse, new(other, pPet!));
        else if (own.Item_type != theirs.Item_type) Decline(OTHER_KIND);
        else if (!IsPossibleBabyPet(own.Extra_value, theirs.Extra_value)) Decline(NO_BABY);
        else UIManager.Instance?.Open<MatingPetUI, MatingPetUI.MatingPetParam>(eUI_TYPE.MatingPet, new(other, IsRequestUser, pPet!, nRemainCount));
        // Whoever has his own question before him may take his time.
        if (IsRequestUser && s_matingWindows.Concat(s_playWindows).Any(window => UIManager.Instance?.IsOpenUI(window) == true)) m_coDeadline?.Stop();
    }

    public static bool IsPossibleBabyPet(int nPetA, int nPetB) =>
        MetaTable.Instance.All<petmating_data>()
            .Any(pair => (pair.Pet_a_meta_id, pair.Pet_b_meta_id) == (nPetA, nPetB) || (pair.Pet_a_meta_id, pair.Pet_b_meta_id) == (nPetB, nPetA));

    /// <summary>Somebody asks for a young one. Whoever has his hands full says no at once.</summary>
    public void RequestMating(int nInstantId)
    {
        if (IsAsking(nInstantId, bPlay: false)) HearBothAsk();
        else if (IsBusy) Net?.cq_pet_mating_response(false);
        else if (!IsExchange) GetMatingTargetPetInfo(nInstantId, bRequestUser: false);
    }

    public void RequestPlay(int nInstantId)
    {
        if (IsAsking(nInstantId, bPlay: true)) HearBothAsk();
        else if (IsBusy) Net?.cq_pet_play_response(false);
        else if (!IsExchange) GetPlayTargetPetInfo(nInstantId, bRequestUser: false);
    }

    public void AskMating(int nInstantId)
    {
        AskAlone();
        Delay();
        Net?.cq_pet_mating_ask(nInstantId);
    }

    /// <summary>A toy comes along when there is enough of it.</summary>
    public void AskPlay(int nInstantId)
    {
        AskAlone();
        Delay();
        int toy = DataManager.Instance.Access<Data.Account>().GetPetPlayItemData();
        bool enough = toy != 0 && ItemManager.GetItemTotalCount(toy) >= Math.Max(1, GetNeedPetPlayItem(toy));
        Net?.cq_pet_play_ask(nInstantId, enough ? ItemManager.GetItemDbID(toy) : 0);
    }

    public void AskCancelMating()
    {
        if (!IsExchange) return;
        EndExchange();
        Net?.cq_pet_mating_ask_cancel();
    }

    public void AskCancelPlay()
    {
        if (!IsExchange) return;
        EndExchange();
        Net?.cq_pet_play_ask_cancel();
    }

    public void AskRespone(bool bAccept)
    {
        if (Answer(bAccept, MATING_OWN_YES)) Net?.cq_pet_mating_response(bAccept);
    }

    public void AskPlayRespone(bool bAccept)
    {
        if (Answer(bAccept, PLAY_OWN_YES)) Net?.cq_pet_play_response(bAccept);
    }

    /// <summary>The other one has answered.</summary>
    public void ResponeMating(bool bAccept)
    {
        if (!bAccept)
        {
            Give(MATING_NO, s_matingWindows);
            return;
        }
        if (m_eExchange < eEXCHANGE.Agreed) m_eExchange = eEXCHANGE.Agreed;
        Delay();
        Tell(MATING_YES, NameOf(m_nExchangePlayerInstantId));
    }

    public void ResponePlay(bool bAccept)
    {
        if (!bAccept) Give(PLAY_NO, s_playWindows);
        else Tell(PLAY_YES, NameOf(m_nExchangePlayerInstantId));
    }

    /// <summary>Whoever asked has changed his mind, or is gone.</summary>
    public void CancelMating(int nInstantId)
    {
        if (IsOver(nInstantId)) Give(UIManager.Instance?.IsOpenUI(eUI_TYPE.MatingPet) == true ? MATING_GONE : 0, s_matingWindows);
    }

    public void CancelPlay(int nInstantId)
    {
        if (IsOver(nInstantId))
            Give(s_playWindows.Any(window => UIManager.Instance?.IsOpenUI(window) == true) ? PLAY_GONE : 0, s_playWindows);
    }

    /// <summary>Lets the pets meet, and then shows what came of it.</summary>
    public void ResultMatingReward(sn_pet_mating_result pResult) => Show(
        s_matingWindows, LOVE, MATING_DIST, MATING_TIME, static pet => pet.AnimationMating(), () =>
        UIManager.Instance?.Open<MatingPetSuccessUI, MatingPetSuccessUI.Param>(eUI_TYPE.MatingPetSuccess, new(pResult)));

    public void ResultPlayReward(int nBuffMetaId)
    {
        Show(s_playWindows, PLAYING, PLAY_DIST, PLAY_TIME, static pet => pet.AnimationPlay(), () =>
        {
            UIManager.Instance?.Open<PlayPetSuccessUI, PlayPetSuccessUI.Param>(eUI_TYPE.PlayPetSuccess, new(nBuffMetaId));
            MessageSender.Instance.EquipAutoComplete(true);
        });
        m_nCurrentPetBuffId = nBuffMetaId;
    }

    /// <summary>Forgets the other player and gives back all that was held for him.</summary>
    public void EndExchange()
    {
        m_coExchange?.Stop();
        m_coDeadline?.Stop();
        bool areWindowsHidden = m_eExchange == eEXCHANGE.Together;
        (m_nExchangePlayerInstantId, m_eExchange, m_bPlayAsk) = (0, eEXCHANGE.None, false);
        if (areWindowsHidden) UIManager.Instance?.ShowAll();
    }

    /// <summary>It comes to nothing; who was asked says so.</summary>
    public void Abandon()
    {
        (bool asked, bool play) = (m_eExchange is eEXCHANGE.Asked or eEXCHANGE.BothAsk, m_bPlayAsk);
        EndExchange();
        if (asked && play) Net?.cq_pet_play_response(false);
        else if (asked) Net?.cq_pet_mating_response(false);
    }

    static Vector3 GetCenterPosition(Vector3 one, Vector3 other) => (one + other) / 2;

    static string NameOf(int nInstantId) => Label.Escape(UnitManager.Instance?.GetUnit(nInstantId)?.p_UnitData.UnitName ?? "");

    static void Tell(int nText, params object[] values) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nText, values));

    /// <summary>The player's own question to somebody stands open, and isn't put yet or not answered.</summary>
    bool IsAsking(int nInstantId, bool bPlay) => IsRequestUser && nInstantId == m_nExchangePlayerInstantId && bPlay == m_bPlayAsk;

    void HearBothAsk()
    {
        if (m_eExchange == eEXCHANGE.Asking) m_eExchange = eEXCHANGE.BothAsk;
        Tell(ASKS_TOO, NameOf(m_nExchangePlayerInstantId));
    }

    void AskAlone()
    {
        if (m_eExchange == eEXCHANGE.BothAsk) m_eExchange = eEXCHANGE.Asking;
    }

    /// <summary>Whether somebody's change of mind ends it; the player's own question stays open.</summary>
    bool IsOver(int nInstantId)
    {
        if (nInstantId != m_nExchangePlayerInstantId) return false;
        bool isOver = m_eExchange != eEXCHANGE.BothAsk;
        AskAlone();
        return isOver;
    }

    void Begin(int nInstantId, bool bRequestUser, bool bPlay)
    {
        EndExchange();
        (m_nExchangePlayerInstantId, m_eExchange, m_bPlayAsk) = (nInstantId, bRequestUser ? eEXCHANGE.Asking : eEXCHANGE.Asked, bPlay);
        Delay();
        Net?.cq_target_equip_pet_info(nInstantId);
    }

    /// <summary>However long the other side is silent, it ends.</summary>
    void Delay()
    {
        m_coDeadline?.Stop();
        m_coDeadline = After(Rules.petRequestWaitSeconds + GRACE, EndExchange, realTime: true);
    }

    void Decline(int nText)
    {
        Abandon();
        Tell(nText);
    }

    bool Answer(bool bAccept, int nText)
    {
        if (!IsExchange) return false;
        if (bAccept) Tell(nText, NameOf(m_nExchangePlayerInstantId));
        else EndExchange();
        return true;
    }

    void Give(int nText, eUI_TYPE[] windows)
    {
        EndExchange();
        if (nText != 0) Tell(nText);
        foreach (eUI_TYPE window in windows) UIManager.Instance?.Close(window);
    }

    void Show(eUI_TYPE[] windows, string strEffect, float fDist, float fTime, Action<PetAgent> play, Action result)
    {
        int partner = m_nExchangePlayerInstantId;
        EndExchange();
        foreach (eUI_TYPE window in windows) UIManager.Instance?.Close(window);
        m_eExchange = eEXCHANGE.Together;
        UIManager.Instance?.HideAll(eUI_TYPE._BEGIN);
        m_coExchange = StartRoutine(coMeet(partner, strEffect, fDist, fTime, play, result));
    }

    IEnumerator coMeet(int nPartner, string strEffect, float fDist, float fTime, Action<PetAgent> play, Action result)
    {
        PetAgent? own = PetHandler.OwnAgent, other = PetHandler.Instance.GetPetAgent(nPartner);
        if (own is not null && UnitManager.Instance?.GetUnit(nPartner) is { } unit)
        {
            Vector3 here = UnitManager.Instance.PC!.p_Transform.Position, there = unit.p_Transform.Position;
            Vector3 place = Vector3.Distance(here, there) > NEAR ? GetCenterPosition(here, there)
                : other is null ? own.GetRootPosition() : GetCenterPosition(own.GetRootPosition(), other.GetRootPosition());
            own.ChangeCommuneState(place, other ?? own, fDist);
            other?.ChangeCommuneState(place, own, fDist);
            for (float left = PATIENCE; left > 0
                && (own.Live() is { IsCommuneAnimPlayAble: false } || other.Live() is { IsCommuneAnimPlayAble: false }); left -= Clock.Delta) yield return null;
            EffectManager.Instance.PlayEffect(new(strEffect, default, null, place, Vector3.Zero, Vector3.One, 0, false, false),
                busePatch: true, alwaysPlay: true);
            if (own.Live() is { } one) play(one);
            yield return Wait.Seconds(SECOND);
            if (other.Live() is { } two) play(two);
            yield return Wait.Seconds(fTime - SECOND);
            own.Live()?.ChangeWaitState();
            other.Live()?.ChangeWaitState();
        }
        yield return null;
        m_coExchange = null;
        EndExchange();
        result();
    }
}
