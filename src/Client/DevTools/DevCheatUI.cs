using Ardo.Ui;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Shows all cheats as buttons. A cheat with parameters asks for their values first; a cheat with a list replaces the buttons by that list.</summary>
public sealed class DevCheatUI : UIBase2D
{
    public RowPool<Cheat> m_gridCheat = null!;

    /// <summary>Input box for the values of a cheat.</summary>
    public Node m_objInputBox = null!;
    public List<CheatInput> m_arrCheatInput = [];
    public Button m_btnInput = null!, m_btnCancel = null!, m_EndCheat = null!;
    public Label m_lbPCPosition = null!;

    IReadOnlyList<Cheat> m_main = [];
    Cheat? m_openCheat;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DevCheat;

    public override void Initialize()
    {
        m_gridCheat.Pressed.Add(OnClickCheat);
        m_btnCancel.Clicked.Add(() => Ask(null));
        // Enter submits only the console command; the other cheats need the button.
        foreach (CheatInput input in m_arrCheatInput)
            input.inputValue.Submitted.Add(() => { if (m_openCheat?.Titles is ["Command"]) OnClickInput(); });
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        Ask(null);
        Show(m_main = Cheats.Shown);
        Vector3 place = UnitManager.Instance?.PC?.p_Transform.LocalPosition ?? default;
        Repeat(1, () => m_gridCheat.Refresh());
        m_lbPCPosition.Text = FormattableString.Invariant($"{place.X:F1}, {place.Y:F1}, {place.Z:F1}");
    }

    void Show(IReadOnlyList<Cheat> list)
    {
        m_gridCheat.Fill(list);
        m_gridCheat.ScrollToStart();
    }

    void OnClickCheat(Cheat cheat)
    {
        if (cheat.List is { } list) Show(list());
        else if (cheat.Titles.Length > 0) Ask(cheat);
        else Run(cheat);
    }

    [Bound]
    void OnClickInput()
    {
        Cheat? cheat = m_openCheat;
        string[] values = [.. m_arrCheatInput.Select(input => input.inputValue.Value)];
        Ask(null);
        if (cheat is not null) Run(cheat, values);
    }

    void Run(Cheat cheat, params string[] values)
    {
        cheat.Run?.Invoke(values);
        m_gridCheat.Refresh();
        if (cheat.Closes) SelfClose();
    }

    void Ask(Cheat? cheat)
    {
        m_openCheat = cheat;
        m_objInputBox.Active = cheat is not null;
        for (int i = 0; i < m_arrCheatInput.Count; i++) m_arrCheatInput[i].Set(cheat?.Titles.ElementAtOrDefault(i) ?? "");
        if (cheat is not null) m_arrCheatInput[0].inputValue.Selected = true;
    }

    /// <summary>Returns from a list to all cheats. If all cheats are shown already, closes the window.</summary>
    [Bound]
    void OnClickOutCheat()
    {
        if (m_gridCheat.Data.SequenceEqual(m_main)) SelfClose();
        else Show(m_main);
    }

    /// <summary>Input field for one value of a cheat.</summary>
    public sealed class CheatInput
    {
        public Node m_objSelf = null!;
        public UICustomInput inputValue = null!;
        public Label lbTitle = null!;

        public void Set(string title)
        {
            (lbTitle.Text, inputValue.Value) = (title, "");
            m_objSelf.Active = title != "";
        }
    }
}
