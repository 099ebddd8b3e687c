using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg;
using money_meta;

namespace Ardo.Items;

/// <summary>
/// One try to make a thing better: sent, answered or refused, shown, over. It keeps what went in as it was then, whatever becomes of it
/// meanwhile. There is one at a time, so nobody pays twice.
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

    /// <summary>One is under way. Pages change nothing meanwhile.</summary>
    public static bool IsRunning => s_current is not null;

    /// <summary>The thing when it was sent.</summary>
    public Item.Element Before { get; }

    /// <summary>The thing as it is now.</summary>
    public Item.Element After => ItemManager.GetElement(Before.DbId, out Item.Element now) ? now : Before;

    /// <summary>What went into it; most of it is gone by now.</summary>
    public IReadOnlyList<Item.Element> Materials { get; }

    /// <summary>Its values now, against those from before.</summary>
    public List<StatLine> Changes => StatLine.Of(After, Before);

    /// <summary>Sends a request. Nothing is shown before the answer: a refusal, a lost line and a closed page simply end it.</summary>
    /// <typeparam name="T">The message that tells the game of a good answer.</typeparam>
    /// <param name="page">The window that asks; the run ends with it.</param>
    /// <param name="answer">The answer for which the player waits.</param>
    /// <param name="send">Sends the request.</param>
    /// <param name="thing">What becomes better.</param>
    /// <param name="materials">What goes into it.</param>
    /// <param name="show">Opens the window that shows what came of it, which ends the run when it closes.</param>
    /// <param name="over">Lets the page show how things stand now.</param>
    /// <returns>False while another one is under way: nothing is sent.</returns>
    public static bool Begin<T>(
        UIBase2D page, Id_e answer, Action send, long thing, IEnumerable<long> materials, Action<EnhanceAttempt> show, Action over)
        where T : struct, IMessage
    {
        if (IsRunning || NetworkManager.Instance is null) return false;
        EnhanceAttempt run = s_current = new(thing, materials, (page as WorkbenchUI)?.Offered, over);
        run.m_listener = MessageManager.Instance?.Listen<T>(_ => run.Answer(answer, show));
        page.Keep(new Subscription(run.Forget));
        send();
        page.StartRoutine(run.Wait(answer));
        return true;
    }

    /// <summary>All is seen. A second call does nothing.</summary>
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

    IEnumerator Wait(Id_e answer)
    {
        while (NetworkManager.Instance?.IsWaitingFor(answer) == true) yield return null;
        if (!m_bAnswered) End();
    }
}
