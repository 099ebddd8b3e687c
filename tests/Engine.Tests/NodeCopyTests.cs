/*
 * Checks what copying a node carries over. A Settings component is filled with one member of each
 * kind that matters, copied together with its node, and the copy is compared with its source. A
 * second test copies a template and looks at parent, scene, place and lookup by name.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class NodeCopyTests : TestHost
{
    [Fact]
    public void ReferencesInsideLeadIntoTheCopyAndOthersStay()
    {
        Node outside = new("outside"), original = new("slot") { LocalPosition = new(1, 2, 3), Active = false };
        Node child = new("child", original);
        Settings settings = original.Add<Settings>();
        settings.Child = child;
        settings.Outside = outside;
        settings.Own = settings;
        settings.Nodes = [child, outside];
        settings.Views[7] = new() { Node = child, Number = 5 };
        settings.Told = () => { };
        settings.Number = 4;
        settings.SetHidden(9);
        settings.Clicked.Add(settings.Count);
        // Wired with a target, a method and an argument. On the copy it must call the copy's own
        // Add: 4 + 10 gives 14 there, while the source stays at 4.
        settings.Clicked.Wire(settings, typeof(Settings).GetMethod(nameof(Settings.Add))!, 10);

        Settings copy = settings.Copy();
        Node copied = copy.Node.Children[0];
        Assert.Equal(("slot", false, new Vector3(1, 2, 3)), (copy.Node.Name, copy.Node.Active, copy.Node.LocalPosition));
        Assert.NotSame(child, copied);
        Assert.Same(copied, copy.Child);
        Assert.Same(outside, copy.Outside);
        Assert.Same(copy, copy.Own);
        Assert.Equal([copied, outside], copy.Nodes);
        Assert.Equal((copied, 5), (copy.Views[7].Node, copy.Views[7].Number));
        // A View is a plain object, yet it is duplicated too, since a shared one could not point
        // to both children.
        Assert.NotSame(settings.Views[7], copy.Views[7]);
        Assert.Null(copy.Told);
        // The public Number comes along, but the private m_hidden starts again at 0 instead of 9.
        Assert.Equal((4, 0), (copy.Number, copy.Hidden));
        copy.Clicked.Invoke();
        Assert.Equal((14, 4), (copy.Number, settings.Number)); // a handler set by the template is copied, one added in code isn't
    }

    [Fact]
    public void EveryCopyLooksAfterItself()
    {
        Node template = Node.Template("t");
        template.Add<Settings>();
        Node parent = new("parent") { LocalPosition = new(5, 0, 0) };
        Node a = template.Copy(parent), b = template.Copy();
        Assert.Equal((parent, "main"), (a.Parent, b.Scene!.Name));
        Assert.Equal(new Vector3(5, 0, 0), a.Position);
        Assert.False(template.ActiveInTree);
        Assert.Null(Node.Find("no such"));
        // Template and both copies are named "t". The search passes over the inactive template and
        // returns the first copy.
        Assert.Same(a, Node.Find("t"));
    }

    sealed class Settings : Component
    {
        public Node? Child, Outside;
        public Component? Own;
        public Node[] Nodes = [];
        public Dictionary<int, View> Views = [];
        public Action? Told;
        public int Number;
        int m_hidden;

        public Signal Clicked { get; } = new();

        public int Hidden => m_hidden;

        public void SetHidden(int value) => m_hidden = value;

        public void Count() => Number++;

        public void Add(int number) => Number += number;
    }

    sealed class View
    {
        public Node? Node;
        public int Number;
    }
}
