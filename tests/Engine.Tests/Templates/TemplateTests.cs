/*
 * Checks how indented template text becomes a tree of nodes with components. The tests pass a text
 * to Read, work on a Copy of the node it returns, and look at the component fields that were
 * filled from the lines. Whatever the reader objects to lands in the shared list m_problems, which
 * has to be empty for good templates and has to match exact messages for bad ones. Where anchors
 * or references decide a position, Step runs first and the position is read afterwards. The
 * component classes with the matching field names are declared in the same namespace.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests.Templates;

public sealed class TemplateTests : TestHost
{
    /// <summary>
    /// Indentation makes a line the child of the line above it. Names starting with m_ match fields
    /// of PatchMsgBoxUI; dim, box and caption match none and are simply nodes, so they raise no
    /// problem.
    /// </summary>
    const string MsgBox = """
        : PatchMsgBoxUI UILayer=POPUP
        dim                      sprite fill @dim touch
        box                      sprite 640x380 @window
        m_lbTitle                label  560x40  0,150  @title
        m_BaseObject
          m_lbDescription        label  560x180 0,20
        m_DownloadObject
          m_lbDownloadDesc       label  560x30  0,90
          m_lbDownloadSize       label  560x40  0,45   font=30
          m_lbDownloadSizeInfo   label  560x30  0,5
          m_lbDownloadWarning    label  560x60  0,-50  color=E82222
        m_OKButton               button 200x60  -110,-140 @yes
          caption                label  fill
        m_CancelButton           button 200x60  110,-140  @no
          caption                label  fill
        m_OneOKButton            button 200x60  0,-140    @yes
          caption                label  fill
        """;

    /// <summary>
    /// Fields belong to the nearest fitting owner above, not to the direct parent: m_spJob lies
    /// below m_objInfoRoot, yet fills a field of LobbyUI_Select. The line with &lt; takes its
    /// content from Slot, which Read supplies.
    /// </summary>
    const string Lobby = """
        : LobbyUI UILayer=ROOT
        m_pageSelect              panel  fill
          m_Grid                  grid   300x640 left+170,middle cell=300x92 line=1
          m_slotSample            group  < lobby_slot
          m_playerViewBox         group                      // a record: the next two lines are its fields
            objPlayerViewParent   group  0,-220 scale=360
            spinWithMouse         widget 420x600 touch
          m_transPet              group  180,-220 scale=360
          m_objInfoRoot           sprite 320x300 right-180,top-190 @panel
            m_spJob               sprite 48x48 -120,110
            m_lbName              label  220x30 20,118 @title
            m_lbLevel             label  220x24 20,92
            m_pbHP                bar    280x14 0,50  @gauge_red
              m_lbHP              label  fill @small
            m_pbExp               bar    280x14 0,20  @gauge
              m_lbExpRate         label  fill @small
            m_lbPower             label  280x24 0,-10
            m_lbPosition          label  280x24 0,-40
            m_lbSumCharLevel      label  280x24 0,-70
            m_skillSlots*3        group  -90,-115 step=90,0 row=2  // three records in an array
              m_btnSlot           button 76x76 @slot
              m_sprIcon           sprite 64x64
              m_objLock           sprite 32x32 icon=icon_lock
          m_BtnStart              button 260x72 right-160,bottom+60 @yes #71001
            m_objBtnStartEffect   sprite fill(-8,-8,-8,-8) @glow
              ~ alpha 0.2 > 1 0.8s style=pingpong
          m_BtnDelete             button 120x48 right-360,bottom+60 @no #71002
          m_BtnDeleteCancel       button 120x48 right-360,bottom+60 @no #71003 hidden
        btnLogout                 button 120x48 left+80,top-40 #50079 click=OnClickLogout
        """;

    const string Slot = """
        : LobbyUI_SelectSlot
        m_btnSelect  button 300x92 @card click=OnSelect
        m_lbName     label  200x24 40,0
        """;

    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts empty there. Within one test it
    /// keeps growing with each Read.
    /// </summary>
    readonly List<TemplateProblem> m_problems = [];

    /// <summary>
    /// The callback serves included templates. The name after &lt; is looked up in the folder of
    /// the including key: lobby_slot in bundle/ui/lobby/ui_lobby becomes
    /// bundle/ui/lobby/lobby_slot. That is why the lobby test has to pass its own key. Null means
    /// that there is no such template.
    /// </summary>
    Node Read(string text, string key = "bundle/ui/test") =>
        Engine.Templates.Read(key, text, file => file == "bundle/ui/lobby/lobby_slot" ? Slot : file == "bundle/ui/loop" ? "x < loop" : null, m_problems);

    /// <summary>
    /// Clears the list first, because one test calls this several times. The messages keep the
    /// order in which the reader reports them, which need not be the order of the lines.
    /// </summary>
    string[] Problems(string text)
    {
        m_problems.Clear();
        Read(text);
        return [.. m_problems.Select(problem => $"{problem.Line}: {problem.Text}")];
    }

    [Fact]
    public void The_message_box_loads_with_all_fields()
    {
        Node box = Read(MsgBox, "ui/Patcher/ui_patch_msgbox").Copy();
        Assert.Empty(m_problems);
        // The root node is named after the last part of the key.
        Assert.Equal("ui_patch_msgbox", box.Name);
        PatchMsgBoxUI window = box.Get<PatchMsgBoxUI>()!;
        // The template asks for no panel. It comes from the Needs attribute on Window.
        Assert.NotNull(box.Get<Panel>());
        Assert.Equal(Window.Level.POPUP, window.UILayer);
        Assert.Equal((560, 40, "title", 28), (window.m_lbTitle.Width, window.m_lbTitle.Height, window.m_lbTitle.Face, window.m_lbTitle.FontSize));
        Assert.Equal(new(0, 150, 0), window.m_lbTitle.Node.LocalPosition);
        Assert.Equal(30, window.m_lbDownloadSize.FontSize);
        // A line without a kind makes a bare node, and a field of type Node takes that node
        // itself.
        Assert.Same(window.m_DownloadObject, window.m_lbDownloadDesc.Node.Parent);
        Label caption = window.m_OKButton.Node.GetBelow<Label>()!;
        // The caption line says only fill: its size is that of the button, and its font is what a
        // label in a button of this style gets.
        Assert.Equal(("strong", 18, 200, 60), (caption.Face, caption.FontSize, caption.Width, caption.Height));
        Assert.Equal("yes", window.m_OKButton.normalSprite);
        Sprite dim = box.Children.First(node => node.Name == "dim").Get<Sprite>()!;
        // With no sized parent, fill covers the whole screen of 1280x720.
        Assert.Equal((1280, 720), (dim.Width, dim.Height));
    }

    [Fact]
    public void The_lobby_loads_with_pages_records_arrays_anchors_and_events()
    {
        LobbyUI lobby = Read(Lobby, "bundle/ui/lobby/ui_lobby").Copy().Get<LobbyUI>()!;
        Assert.Empty(m_problems);
        LobbyUI_Select page = lobby.m_pageSelect;
        Step();
        Assert.Equal(300, page.m_Grid.CellWidth);
        // The left edge of a page 1280 wide is at -640, and left+170 puts the centre of the grid
        // at -640 + 170 = -470.
        Assert.Equal(new(-470, 0, 0), page.m_Grid.Node.LocalPosition);
        Assert.Equal(new(360), page.m_playerViewBox.objPlayerViewParent.LocalScale);
        // The first of the three copies stands at the given -90, and each further one is moved by
        // the step of 90. The button's parent is the group that stands for the record.
        Assert.Equal([-90, 0, 90], page.m_skillSlots.Select(slot => slot.m_btnSlot.Node.Parent!.LocalPosition.X));
        // A setting on the repeated line, here row=2, goes into each record of the array.
        Assert.All(page.m_skillSlots, slot => Assert.Equal((true, 2), (slot.m_objLock is not null, slot.Row)));
        Assert.Equal((1, 0.8f, PlayStyle.PingPong),
            (page.m_objBtnStartEffect.Get<AlphaTween>()!.To, page.m_objBtnStartEffect.Get<AlphaTween>()!.Duration,
                page.m_objBtnStartEffect.Get<AlphaTween>()!.Style));
        // Negative margins enlarge: the button of 260x72 gains 8 on each of its four sides, which
        // makes 276x88.
        Assert.Equal((276, 88), (page.m_objBtnStartEffect.Get<Sprite>()!.Width, page.m_objBtnStartEffect.Get<Sprite>()!.Height));
        Assert.Equal(71001, page.m_BtnStart.Node.GetBelow<GameText>()!.TextId);
        Assert.False(page.m_BtnDeleteCancel.Active);

        // Copies of a slot get its handlers, and each copy's button calls the copy's handler.
        LobbyUI_SelectSlot copy = page.m_slotSample.Copy(page.m_Grid.Node);
        copy.m_btnSelect.Clicked.Invoke();
        Assert.Equal((1, 0), (copy.Clicks, page.m_slotSample.Clicks));
        // OnClickLogout is private, so this also shows that [Bound] is enough for a handler to be
        // found.
        lobby.Node.Children.First(node => node.Name == "btnLogout").Get<Button>()!.Clicked.Invoke();
        Assert.Equal(1, lobby.Logouts);
    }

    [Fact]
    public void Maps_records_references_and_looked_up_names_are_filled()
    {
        // Each line uses another way to fill a field: settings on the component, records added
        // with +, a dictionary key in brackets, a tween below its sprite, as= for a node with
        // another name, and {i} for the number of a copy.
        Everything all = Read("""
            : Everything Speed=1.5 Offset=2,-3 Names=[a b] Target=&box/deep
            + m_prices Id=5 Cost=0.5
            + m_prices Id=6
            m_byLevel[POPUP]  label 10x10 "Popup {i}"
            m_first           label 10x10
            m_toggle          toggle value=true change=OnTab(7)
            m_fade            sprite 10x10 sprite=""
              ~alpha 0 > 1 0.2s off
            btn_swap          group as=m_lookedUp
            tab{i}*3          button 100x40 0,0 step=110,0 @tab "Tab {i}" click=OnTab({i})
            box               widget 100x100 200,0
              deep            group
            side              widget 10x20 left=&box:1+8 right=&box:1+28
              box             widget 4x4
            """).Copy().Get<Everything>()!;
        Assert.Empty(m_problems);
        Step();
        // Two nodes are called box. The path box/deep has to lead to the outer one, as the one
        // inside side has no child.
        Assert.Equal((1.5f, new Vector2(2, -3), "deep"), (all.Speed, all.Offset, all.Target?.Name));
        Assert.Equal(["a", "b"], all.Names);
        // The second record names no Cost, so it keeps the default 0.
        Assert.Equal([new(5, 0.5f), new(6, 0)], all.m_prices);
        Assert.Equal("m_byLevel", all.m_byLevel[Window.Level.POPUP].Node.Name);
        Assert.Equal("btn_swap", all.m_lookedUp.Name);
        // The word off at the end of the tween's line leaves the component in place but disabled.
        Assert.False(all.m_fade.Enabled);
        Button tab = all.Node.Children.First(node => node.Name == "tab2").Get<Button>()!;
        // Copies count from 0, so tab2 is the third one and stands at 2 * 110 = 220. The same
        // number goes into its caption and its click argument.
        Assert.Equal((new Vector3(220, 0, 0), "Tab 2"), (tab.Node.LocalPosition, tab.Node.GetBelow<Label>()!.Text));
        tab.Clicked.Invoke();
        Assert.Equal(2, all.Tab);
        Widget side = all.Node.Children.First(node => node.Name == "side").Get<Widget>()!;
        // In &box:1+8 the 1 means the right edge of the box, which is 200 + 50 = 250. The sides
        // are then 258 and 278, so the width is 20 and the centre 268. If the name led to the
        // small box inside side, the numbers would differ.
        Assert.Equal((268f, 20), (side.Node.LocalPosition.X, side.Width));
        // m_none is nullable, so leaving it out is no problem.
        Assert.Null(all.m_none);
    }

    /// <summary>A list that has a place at a side of its window keeps its size when the window grows, so that it doesn't cover the buttons below.</summary>
    [Theory]
    [InlineData("center,top-60", 0, 140)]
    [InlineData("right-70,bottom+60", 130, -140)]
    [InlineData("left+70,middle", -130, 0)]
    public void A_list_at_a_side_moves_with_it(string place, int x, int y)
    {
        // The first Step places the list in the small window. Only then does the window grow, so
        // the second Step has to move a list that already had a place.
        Widget window = Read($"window widget 200x200\n  list scroll 100x80 {place}").Copy().GetBelow<Widget>()!;
        Panel list = window.Node.GetBelow<Panel>()!;
        Step();
        window.SetSize(400, 400);
        Step();
        Vector3 origin = list.Node.LocalPosition;
        // In the window of 400 the edges are at 200: top-60 gives y = 140, and right-70 gives x =
        // 130. The expected rectangle starts half the list's size, 50 and 40, before that centre.
        // Adding the node's position to Area makes the check independent of where the node lies
        // within the list.
        Assert.Equal(new Rect(x - 50, y - 40, 100, 80), new(list.Area.X + origin.X, list.Area.Y + origin.Y, list.Width, list.Height));
    }

    [Fact]
    public void A_file_of_one_line_opens_with_a_widget_for_each_required_field()
    {
        LobbyUI lobby = Read(": LobbyUI").Copy().Get<LobbyUI>()!;
        Assert.Empty(m_problems);
        Assert.NotNull(lobby.m_pageSelect.m_slotSample.m_btnSelect);
        Assert.NotNull(lobby.m_pageSelect.m_playerViewBox.spinWithMouse);
        // Only fields that can't be null get a widget; m_JobIcon is declared nullable and stays
        // empty.
        Assert.Null(lobby.m_pageSelect.m_slotSample.m_JobIcon);
        // The template holds no words, so the caption has to come from the field's name:
        // m_BtnStart gives "Start".
        Assert.Equal("Start", lobby.m_pageSelect.m_BtnStart.Node.GetBelow<Label>()!.Text);
        Step();
    }

    [Fact]
    public void Every_mistake_is_told_with_its_line()
    {
        Assert.Equal(
            ["3: \"sprit\" isn't understood here: settings are written as name=value"],
            Problems(": PatchMsgBoxUI\n\nbox sprit 10x10"));
        // Reading goes on after a mistake, so a single pass reports all four lines.
        Assert.Equal(
            ["2: no component above has a field m_lbTitel", "3: there is no style @tite", "4: a sprite has no setting colour", "5: Color can't be \"green\""],
            Problems(": PatchMsgBoxUI\nm_lbTitel label 10x10\nm_lbTitle label 10x10 @tite\nbox sprite 10x10 colour=FFFFFF\nbox sprite 10x10 color=green"));
        Assert.Equal(
            ["2: OnHidden of LobbyUI is not marked [Bound]", "3: no component above has a method OnNone", "4: there is no object nobody near c"],
            Problems(": LobbyUI\na button 10x10 click=OnHidden\nb button 10x10 click=OnNone\nc widget 10x10 left=&nobody"));
        // OnSpin does carry [Bound], but its owner is a plain class that only groups fields.
        Assert.Equal(
            ["3: OnSpin belongs to PlayerViewBox, which is no component and can't handle events"],
            Problems(": LobbyUI_Select\nm_playerViewBox group\n  a button 10x10 click=OnSpin"));
        Assert.Equal(
            [
                "3: a quote or bracket stays open", "1: there is no component class NoSuchUI", "2: there is no template nowhere",
                "4: \"left,top+x\" is no position such as 10,-5 or left+8,top-8",
            ],
            Problems(": NoSuchUI\nx < nowhere\ny \"abc\nz left,top+x"));
        // The text includes bundle/ui/loop, whose only line includes the same file again. The
        // reader has to stop there with a message instead of recursing without end.
        Assert.Equal(["1: loop includes itself"], Problems("x < loop"));
        // The problem is told at the second of the two lines, not at the first.
        Assert.Equal(["3: m_lbTitle is filled a second time"], Problems(": PatchMsgBoxUI\nm_lbTitle label 10x10\nm_lbTitle label 10x10"));
        // The styles that all these templates refer to must themselves have been read without a
        // problem.
        Assert.Empty(Engine.Templates.StyleProblems);
    }
}
