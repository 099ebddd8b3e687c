using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg;
using money_meta;

namespace Ardo.Items;

/// <summary>
/// An attempt to enhance an item, from the request to the end of the result window. It keeps the item and the materials as they were before. Only one attempt
/// can run at a time, so that nobody pays twice.
/// </summary>
public sealed class EnhanceAttempt
{
    static EnhanceAttempt? s_current;

    readonly Action m_over;

    IDisposable? m_listener;
    bool m_bAnswered;
    readonly money_type_e m_money;
    readonly long m_held;
    readonly int m_nChance;

    static EnhanceAttempt() => App.Reset.Add(static () => s_current = null);

    EnhanceAttempt(long thing, IEnumerable<long> materials, EnhancePreview? offer, Action over)
    {
        (m_money, m_nChance) = (offer?.Money ?? money_type_e.gold, offer?.Chance ?? 100);
        m_held = GameDataFunc.GetMoneyValue(m_money);
        ItemManager.GetElement(thing, out Item.Element before);
        (Before, Materials, m_over) = (before, [.. materials.Select(Find).Where(material => material.IsValid)], over);
    }

    /// <summary>Whether an attempt is running. Pages must not change their selection meanwhile.</summary>
    public static bool IsRunning => s_current is not null;

    /// <summary>The item before the attempt.</summary>
    public Item.Element Before { get; }

    /// <summary>The item as it is now.</summary>
    public Item.Element After => ItemManager.GetElement(Before.DbId, out Item.Element now) ? now : Before;

    /// <summary>The materials before the attempt, which may have used them up.</summary>
    public IReadOnlyList<Item.Element> Materials { get; }

    /// <summary>The item's current stats compared with those before the attempt.</summary>
    public List<StatLine> Changes => StatLine.Of(After, Before);

    /// <summary>Sends a request and shows its result. If the request is refused, the connection is lost or the page closes, the attempt just ends.</summary>
    /// <typeparam name="T">The message that reports success or failure.</typeparam>
    /// <param name="page">The window that starts the attempt; the attempt ends when it closes.</param>
    /// <param name="answer">Id of the server's response.</param>
    /// <param name="send">Sends the request.</param>
    /// <param name="thing">Id of the item to enhance.</param>
    /// <param name="materials">Ids of the materials.</param>
    /// <param name="show">Opens the result window, which calls <see cref="End"/> when it closes.</param>
    /// <param name="over">Updates the page after the result.</param>
    /// <returns>False if another attempt is running; nothing is sent then.</returns>
    public static bool Begin<T>(
        UIBase2D page, Id_e answer, Action send, long thing, IEnumerable<long> materials, Action<EnhanceAttempt> show, Action over)
        where T : struct, IMessage
    {
        if (IsRunning || NetworkManager.Instance is null) return false;
        EnhanceAttempt run = s_current = new(thing, materials, (page as WorkbenchUI)?.Preview, over);
        run.m_listener = MessageManager.Instance?.Listen<T>(_ => run.Answer(answer, show));
        page.Keep(new Subscription(run.Forget));
        send();
        page.StartRoutine(run.Wait(page, answer));
        return true;
    }

    /// <summary>Ends the attempt after the result window has closed. Further calls do nothing.</summary>
    public void End()
    {
        if (s_current != this) return;
        Forget();
        m_over();
    }

    static Item.Element Find(long id) => ItemManager.GetElement(id, out Item.Element element) ? element : default;

    void Answer(Id_e answer, Action<EnhanceAttempt> show)
    {
        if (m_bAnswered) return;
        m_bAnswered = true;
        m_listener?.Dispose();
        World.EventLogManager.ItemUpgradeLog(answer, Before, After, m_money, m_held, m_nChance);
        show(this);
    }

    void Forget()
    {
        m_listener?.Dispose();
        if (s_current == this) s_current = null;
    }

    /// <summary>Waits for the response, and ends the attempt if there is no result. The page keeps its selection then.</summary>
    IEnumerator Wait(UIBase2D page, Id_e answer)
    {
        while (NetworkManager.Instance?.IsWaitingFor(answer) == true) yield return null;
        if (m_bAnswered) yield break;
        Forget();
        page.Refresh();
    }
}
