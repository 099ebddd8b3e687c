/*
 * Registers forms by their Type and switches between groups of them. Initialize fills the form
 * table, on which lookups and events then rely. ChangePhase gets its phase from GetPhase, which
 * builds it with MakePhase on the first request and caches it. CurrentPhase decides which group
 * RefreshPhase and BackPhase address.
 */
namespace Ardo.Ui;

/// <summary>A form that contains other forms and shows them in phases: groups that are visible at the same time.</summary>
[Obsolete(ObsoleteReasons.PAGE)]
public abstract class UIPage : UIForm
{
    public List<UIForm> m_listFormReserved = [];

    readonly Dictionary<int, UI.Phase> m_dicPhase = [];
    readonly OrderedDictionary<int, UIForm> m_dicForm = [];

    public int CurrentPhase { get; protected set; }

    public override void Initialize()
    {
        // A form whose Type is already taken is neither registered nor given this page as its
        // owner.
        foreach (UIForm form in m_listFormReserved)
            if (AddForm(form)) form.Initialize(this);
        AddForm(this);
    }

    protected bool AddForm(UIForm form)
    {
        if (m_dicForm.TryAdd(form.Type, form)) return true;
        Debug.LogWarning($"[UIPage] Duplicated Form : {form.Type}");
        return false;
    }

    public override void Release()
    {
        foreach (UI.Phase phase in m_dicPhase.Values) phase.Release();
        // The page is in its own table; without this check, Release would call itself endlessly.
        foreach (UIForm form in m_dicForm.Values)
            if (form != this) form.Release();
        m_dicForm.Clear();
    }

    protected UI.Phase GetPhase(int nPhase)
    {
        if (!m_dicPhase.TryGetValue(nPhase, out UI.Phase? phase)) m_dicPhase.Add(nPhase, phase = MakePhase(nPhase));
        return phase;
    }

    protected virtual UI.Phase MakePhase(int nPhase) => new();

    /// <summary>Shows the forms of another phase. Forms that belong to both phases stay visible without being reopened.</summary>
    public virtual void ChangePhase(int nPhase)
    {
        if (nPhase == -1) return;
        UI.Phase next = GetPhase(nPhase);
        // The order matters: locked forms ignore Hide, and Show unlocks them. From a phase with
        // forms A and B to one with B and C, only A is hidden, then Show runs on B and C.
        next.LockToHide();
        if (m_dicPhase.TryGetValue(CurrentPhase, out UI.Phase? current)) current.Hide();
        CurrentPhase = nPhase;
        next.Show();
    }

    public virtual void RefreshPhase()
    {
        if (m_dicPhase.TryGetValue(CurrentPhase, out UI.Phase? phase)) phase.Refresh();
    }

    /// <summary>
    /// Stops at the first form that returns false; an empty phase returns true.
    /// </summary>
    public virtual bool BackPhase() => GetPhase(CurrentPhase).Back();

    /// <summary>
    /// Called only for ids missing from the table; an override's result isn't registered here.
    /// </summary>
    protected virtual UI.IForm? LoadForm(int nType) => m_dicForm.GetValueOrDefault(nType);

    public UI.IForm? GetForm(int nForm) => m_dicForm.GetValueOrDefault(nForm) ?? LoadForm(nForm);

    public T? GetForm<T>(int nForm)
        where T : class => GetForm(nForm) as T;

    public void CloseAllForm()
    {
        foreach (UIForm form in m_dicForm.Values)
            if (form != this) form.Hide();
    }

    /// <summary>
    /// The event is dropped silently if the form isn't registered or doesn't receive this event
    /// type.
    /// </summary>
    public void SendFormEvent<TEvent>(int nForm, TEvent evt)
        where TEvent : struct, Enum =>
        (m_dicForm.GetValueOrDefault(nForm) as UI.IEventReceiver<TEvent>)?.OnEvent(evt);

    public static void ShowMessageBox(string strTitle, string strText) => MsgBoxUI.Show(strTitle, strText);

    public static void ShowMessageBox(string strText) => MsgBoxUI.Show("", strText);
}
