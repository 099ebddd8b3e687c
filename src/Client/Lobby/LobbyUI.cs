/*
 * Shows the lobby's pages in one window and steers them by messages, so that senders need no
 * reference to it. Initialize registers the handlers through Hear and hides the pages; a
 * LobbyMovePage message then opens one through ChangePage. Back, return, refresh and page events
 * go to the current page and are dropped while there is none. Destroy releases the pages and
 * removes the handlers.
 */
using Ardo.Auto;
using Ardo.Content;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Lobby;

/// <summary>The lobby window, which shows one of its pages and blocks input while the camera moves.</summary>
public sealed class LobbyUI : UIBase2D
{
    public Node m_Lock = null!;
    public Label m_lbTitle = null!;
    public Button m_btnReturn = null!;
    public List<ILobbyPage> m_Pages = [];

    /// <summary>
    /// Kept by code, so that Destroy knows what to unregister.
    /// </summary>
    readonly Dictionary<eMESSAGE_CODE, Action<IMessage>> m_handlers = [];
    ILobbyPage? m_CurrentPage;
    IDisposable? m_tests;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Lobby;

    public override void Initialize()
    {
        Hear<Message.LobbyInputLock>(eMESSAGE_CODE.LobbyInputLock, message => m_Lock.Active = message.bActive);
        Hear<Message.LobbyMovePage>(eMESSAGE_CODE.LobbyMovePage, message => ChangePage(message.ePage));
        Hear<Message.LobbyPageEvent>(eMESSAGE_CODE.LobbyPageEvent, message => m_CurrentPage?.SetEvent(message.eEvent));
        Hear<Message.LobbyPopMessage>(eMESSAGE_CODE.LobbyPopMessage, message => ShowMessage(message.strMessage));
        // Goes to the hidden pages too, not just to the open one.
        Hear<Message.LobbyMoveOtherScene>(eMESSAGE_CODE.LobbyMoveOtherScene, _ => m_Pages.ForEach(page => page.MoveOtherScene()));
        foreach (ILobbyPage page in m_Pages)
        {
            page.Initialize();
            page.Node.Active = false;
        }
        m_Lock.Active = false;
        // skipFirst leaves out the first value, so that subscribing alone doesn't open the
        // winners' window.
        m_tests = UIHideTestButton.IsClick.Subscribe(_ => ShowWinners(), skipFirst: true);
    }

    public override void Destroy()
    {
        m_tests?.Dispose();
        // Cleared before the pages are released, so that a message arriving meanwhile doesn't
        // reach a released page.
        m_CurrentPage = null;
        m_Pages.ForEach(page => page.Release());
        m_Pages.Clear();
        foreach (eMESSAGE_CODE code in m_handlers.Keys) MessageManager.Instance?.RemoveMessageEvent(code);
    }

    /// <summary>The page handles the back key; the window never closes.</summary>
    public override eBACK_TYPE Back()
    {
        m_CurrentPage?.Back();
        return eBACK_TYPE.FALSE;
    }

    /// <summary>
    /// The old page closes before the new one opens, and asking for the open page again closes and
    /// reopens it. If no page has the type, the current page becomes null.
    /// </summary>
    public void ChangePage(ILobbyPage.ePAGE ePage)
    {
        m_CurrentPage?.Close();
        m_CurrentPage = GetPage(ePage);
        m_CurrentPage?.Open();
        m_lbTitle.Text = GetPageTitle(ePage);
    }

    public ILobbyPage? GetPage(ILobbyPage.ePAGE ePage) => m_Pages.Find(page => page.PageType == ePage);

    public static string GetPageTitle(ILobbyPage.ePAGE ePage) => ePage switch
    {
        ILobbyPage.ePAGE.Select => LocalizeText.SystemTranslation(28),
        ILobbyPage.ePAGE.Create => LocalizeText.SystemTranslation(27),
        _ => "Lobby",
    };

    public void RefreshPage() => m_CurrentPage?.Refresh();

    /// <summary>
    /// Square-bracket markup in the text takes effect, since BBCode is on.
    /// </summary>
    public static void ShowMessage(string strMessage) =>
        InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = strMessage, UsingBBCode = true });

    [Bound]
    public void OnReturn() => m_CurrentPage?.Return();

    protected override void OnRefresh()
    {
        base.OnRefresh();
        RefreshPage();
    }

    /// <summary>For testers: shows the window for the winners of a colosseum match, without a match. The lobby is hidden until that window closes.</summary>
    static void ShowWinners()
    {
        // Stops while the winners' window is open, as Return would otherwise be subscribed a
        // second time.
        if (UIManager.Instance is not { } ui || ui.IsOpenUI(eUI_TYPE.ColosseumWinnerTeam)) return;
        ui.Hide(eUI_TYPE.Lobby, true);
        ui.onCloseEvent += Return;
        ui.Open<ColosseumWinnerTeamUI, ColosseumWinnerUI.ColosseumWinnerParam>(eUI_TYPE.ColosseumWinnerTeam, default);

        void Return(eUI_TYPE closed)
        {
            // The event also reports other windows; only the winners' window ends the subscription
            // and brings the lobby back.
            if (closed != eUI_TYPE.ColosseumWinnerTeam) return;
            ui.onCloseEvent -= Return;
            ui.Hide(eUI_TYPE.Lobby, false);
        }
    }

    /// <summary>
    /// Wraps the typed handler, because the message manager passes a plain IMessage. A message of
    /// another type under the same code is ignored.
    /// </summary>
    void Hear<T>(eMESSAGE_CODE code, Action<T> handler) where T : IMessage
    {
        m_handlers[code] = message => { if (message is T known) handler(known); };
        MessageManager.Instance?.AddMessageEvent(code, m_handlers[code]);
    }
}
