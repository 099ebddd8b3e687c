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

// Mating and play of two players' pets: one player asks, the other answers, then both see an animation. Every exchange ends with <see cref="EndExchange"/>,
// which resets its state.
public sealed partial class PetManager
{
    /// <summary>Maximum distance in metres to the other player for a request.</summary>
    public const float OTHER_DIST = 3;

    const int NO_BABY = 54039, OTHER_KIND = 54004, IN_MOOD = 54077, OTHER_IN_MOOD = 54018, TOO_FAR = 54078;
    const int MATING_YES = 54054, MATING_NO = 54052, MATING_OWN_YES = 54055, MATING_GONE = 54076;
    const int PLAY_YES = 54062, PLAY_NO = 54060, PLAY_OWN_YES = 54063, PLAY_GONE = 54074, ASKS_TOO = 81072;
    const string MATING_EFFECT = "bundle/effect/prefabs/common/fx_pet_love_01", PLAYING = "bundle/effect/prefabs/common/fx_pet_playing_01";

    /// <summary>If the other player doesn't answer in time, the exchange is cancelled this many seconds later.</summary>
    const float ANSWER_GRACE_SECONDS = 6;

    const float NEAR = 1.5f, MATING_DIST = 0.3f, PLAY_DIST = 0.5f, MATING_TIME = 3, PLAY_TIME = 5.5f, SECOND = 0.3f, PATIENCE = 6;

    static readonly eUI_TYPE[] s_matingWindows = [eUI_TYPE.MatingPet], s_playWindows = [eUI_TYPE.PlayPet, eUI_TYPE.PlayPetRequest, eUI_TYPE.PlayPetResponse];

    int m_nExchangePlayerInstantId;
    eEXCHANGE m_eExchange;

    /// <summary>Whether the pets are to play together; false for mating.</summary>
    bool m_bPlayAsk;
    Routine? m_coExchange, m_coDeadline;

    /// <summary>The stages of an exchange.</summary>
    enum eEXCHANGE
    {
        None,

        /// <summary>The other player has sent a request.</summary>
        Asked,

        /// <summary>This player has sent a request, or has the request window open.</summary>
        Asking,

        /// <summary>Both players ask for the same thing. If this player sends his request, he also accepts the other player's request.</summary>
        BothAsk,

        /// <summary>The other player has accepted a mating; the result follows.</summary>
        Agreed,

        /// <summary>The animation of both pets is playing, and all windows are hidden.</summary>
        Together,
    }

    /// <summary>Whether an exchange with another player is in progress.</summary>
    public bool IsExchange => m_nExchangePlayerInstantId != 0;

    static bool IsBusy => UIManager.Instance is not { } ui || ui.IsOpenMenu() || Instance.IsCommuneAnimationPlay()
        || ui.IsOpenUI(eUI_TYPE.DungeonReady) || s_matingWindows.Concat(s_playWindows).Any(ui.IsOpenUI);

    static NetworkManager? Net => NetworkManager.Instance;

    bool IsRequestUser => m_eExchange is eEXCHANGE.Asking or eEXCHANGE.BothAsk or eEXCHANGE.Agreed;

    /// <summary>Whether the animation of both pets is playing or about to start. Other windows have to wait.</summary>
    public bool IsCommuneAnimationPlay() => m_eExchange >= eEXCHANGE.Agreed;

    /// <summary>Prevents that a tap on a player opens his menu over the animation of both pets.</summary>
    bool IWindowGuard.CanOpenUI(eUI_TYPE type) => !(IsCommuneAnimationPlay() && type is eUI_TYPE.UserChoiceMenu or eUI_TYPE.UserChoiceMulti);

    /// <summary>Starts a request to another player to let the pets mate or play together. If he is too far away, this player gets a message.</summary>
    public void Meet(int nInstantId, bool bPlay)
    {
        if (UnitManager.Instance is not { PC: { } pc } units || units.GetUnit(nInstantId) is not { } other) return;
        if (Vector3.Distance(pc.p_Transform.Position, other.p_Transform.Position) >= OTHER_DIST)
        {
            Auto.AutoPlayManager.Instance.WaitForPlayer();
            ShowMessage(TOO_FAR);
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
            // An incoming request has to be declined explicitly, because the other player waits for an answer.
            if (!bRequestUser) Net?.cq_pet_play_response(false);
            EndExchange();
            ShowMessage(IN_MOOD);
        }
    }

    /// <summary>Called with the data of the other player's pet. Opens the window for the request, or declines it if the pets don't match.</summary>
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
        // While the player's own request window is open, there is no time limit.
        if (IsRequestUser && s_matingWindows.Concat(s_playWindows).Any(window => UIManager.Instance?.IsOpenUI(window) == true)) m_coDeadline?.Stop();
    }

    public static bool IsPossibleBabyPet(int nPetA, int nPetB) =>
        MetaTable.Instance.All<petmating_data>()
            .Any(pair => (pair.Pet_a_meta_id, pair.Pet_b_meta_id) == (nPetA, nPetB) || (pair.Pet_a_meta_id, pair.Pet_b_meta_id) == (nPetB, nPetA));

    /// <summary>Handles another player's mating request. It is declined at once while this player is busy.</summary>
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

    /// <summary>Asks another player to let the pets play together, with the selected toy if this player has enough of it.</summary>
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

    /// <summary>Handles the other player's answer to a mating request.</summary>
    public void ResponeMating(bool bAccept)
    {
        if (!bAccept)
        {
            Give(MATING_NO, s_matingWindows);
            return;
        }
        if (m_eExchange < eEXCHANGE.Agreed) m_eExchange = eEXCHANGE.Agreed;
        Delay();
        ShowMessage(MATING_YES, NameOf(m_nExchangePlayerInstantId));
    }

    public void ResponePlay(bool bAccept)
    {
        if (!bAccept) Give(PLAY_NO, s_playWindows);
        else ShowMessage(PLAY_YES, NameOf(m_nExchangePlayerInstantId));
    }

    /// <summary>Called when the other player has cancelled the mating request or has left.</summary>
    public void CancelMating(int nInstantId)
    {
        if (IsOver(nInstantId)) Give(UIManager.Instance?.IsOpenUI(eUI_TYPE.MatingPet) == true ? MATING_GONE : 0, s_matingWindows);
    }

    public void CancelPlay(int nInstantId)
    {
        if (IsOver(nInstantId))
            Give(s_playWindows.Any(window => UIManager.Instance?.IsOpenUI(window) == true) ? PLAY_GONE : 0, s_playWindows);
    }

    /// <summary>Plays the animation of both pets and then shows the result.</summary>
    public void ResultMatingReward(sn_pet_mating_result pResult) => Show(
        s_matingWindows, MATING_EFFECT, MATING_DIST, 0, MATING_TIME, static pet => pet.AnimationMating(), () =>
        UIManager.Instance?.Open<MatingPetSuccessUI, MatingPetSuccessUI.Param>(eUI_TYPE.MatingPetSuccess, new(pResult)));

    public void ResultPlayReward(int nBuffMetaId)
    {
        Show(s_playWindows, PLAYING, PLAY_DIST, SECOND, PLAY_TIME, static pet => pet.AnimationPlay(), () =>
        {
            UIManager.Instance?.Open<PlayPetSuccessUI, PlayPetSuccessUI.Param>(eUI_TYPE.PlayPetSuccess, new(nBuffMetaId));
            MessageSender.Instance.EquipAutoComplete(true);
        });
        m_nCurrentPetBuffId = nBuffMetaId;
    }

    /// <summary>Resets the exchange and shows hidden windows again.</summary>
    public void EndExchange()
    {
        m_coExchange?.Stop();
        m_coDeadline?.Stop();
        bool areWindowsHidden = m_eExchange == eEXCHANGE.Together;
        (m_nExchangePlayerInstantId, m_eExchange, m_bPlayAsk) = (0, eEXCHANGE.None, false);
        if (areWindowsHidden) UIManager.Instance?.ShowAll();
    }

    /// <summary>Ends the exchange, and declines the request if the other player had asked.</summary>
    public void Abandon()
    {
        (bool asked, bool play) = (m_eExchange is eEXCHANGE.Asked or eEXCHANGE.BothAsk, m_bPlayAsk);
        EndExchange();
        if (asked && play) Net?.cq_pet_play_response(false);
        else if (asked) Net?.cq_pet_mating_response(false);
    }

    static Vector3 GetCenterPosition(Vector3 one, Vector3 other) => (one + other) / 2;

    static string NameOf(int nInstantId) => Label.Escape(UnitManager.Instance?.GetUnit(nInstantId)?.p_UnitData.UnitName ?? "");

    static void ShowMessage(int nText, params object[] values) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nText, values));

    /// <summary>Whether this player is asking the other player for the same thing (mating or play), even if the request isn't sent yet.</summary>
    bool IsAsking(int nInstantId, bool bPlay) => IsRequestUser && nInstantId == m_nExchangePlayerInstantId && bPlay == m_bPlayAsk;

    void HearBothAsk()
    {
        if (m_eExchange == eEXCHANGE.Asking) m_eExchange = eEXCHANGE.BothAsk;
        ShowMessage(ASKS_TOO, NameOf(m_nExchangePlayerInstantId));
    }

    void AskAlone()
    {
        if (m_eExchange == eEXCHANGE.BothAsk) m_eExchange = eEXCHANGE.Asking;
    }

    /// <summary>Returns whether the other player's cancellation ends the exchange. If this player has asked, too, his own request stays open.</summary>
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

    /// <summary>Restarts the time limit. When it expires, the exchange ends, even if the other player never answers.</summary>
    void Delay()
    {
        m_coDeadline?.Stop();
        m_coDeadline = After(Rules.petRequestWaitSeconds + ANSWER_GRACE_SECONDS, EndExchange, realTime: true);
    }

    void Decline(int nText)
    {
        Abandon();
        ShowMessage(nText);
    }

    bool Answer(bool bAccept, int nText)
    {
        if (!IsExchange) return false;
        if (bAccept) ShowMessage(nText, NameOf(m_nExchangePlayerInstantId));
        else EndExchange();
        return true;
    }

    void Give(int nText, eUI_TYPE[] windows)
    {
        EndExchange();
        if (nText != 0) ShowMessage(nText);
        foreach (eUI_TYPE window in windows) UIManager.Instance?.Close(window);
    }

    void Show(eUI_TYPE[] windows, string strEffect, float fDist, float fSecond, float fTime, Action<PetAgent> play, Action result)
    {
        int partner = m_nExchangePlayerInstantId;
        EndExchange();
        foreach (eUI_TYPE window in windows) UIManager.Instance?.Close(window);
        m_eExchange = eEXCHANGE.Together;
        UIManager.Instance?.HideAll(eUI_TYPE._BEGIN);
        m_coExchange = StartRoutine(coMeet(partner, strEffect, fDist, fSecond, fTime, play, result));
    }

    IEnumerator coMeet(int nPartner, string strEffect, float fDist, float fSecond, float fTime, Action<PetAgent> play, Action result)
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
            yield return Wait.Seconds(fSecond);
            if (other.Live() is { } two) play(two);
            yield return Wait.Seconds(fTime);
            own.Live()?.ChangeWaitState();
            other.Live()?.ChangeWaitState();
        }
        yield return null;
        m_coExchange = null;
        EndExchange();
        result();
    }
}
