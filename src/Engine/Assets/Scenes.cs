namespace Ardo.Engine;

/// <summary>Scenes are object templates that lie side by side and can be taken away as a whole.</summary>
public static class Scenes
{
    /// <summary>Names of the loaded scenes, in the order of their loading.</summary>
    public static IReadOnlyList<string> Loaded => [.. App.Tree.Loaded.Select(scene => scene.Name)];

    /// <summary>The scene in which new objects appear.</summary>
    public static string Active => App.Tree.Active.Name;

    /// <summary>Loads in a later frame, beside the other scenes or in place of them. A scene that does not exist also reports done.</summary>
    public static Loading Load(string name, bool additive)
    {
        Loading loading = new();
        App.Post(() =>
        {
            try
            {
                if (Find(name) is { } template)
                    Enter(template, name, additive);
            }
            finally
            {
                loading.Finish();
            }
        });
        return loading;
    }

    /// <summary>Takes the scene away with all its objects, in a later frame.</summary>
    public static Loading Unload(string name)
    {
        Loading loading = new();
        App.Post(() =>
        {
            if (App.Tree.Loaded.FindLast(scene => scene.Name == name) is { } scene)
                App.Tree.Leave(scene);
            loading.Finish();
        });
        return loading;
    }

    static Node? Find(string name) => Assets.Find<Node>(name) ?? Assets.Find<Node>($"scenes/{name}") ?? Assets.Load<Node>($"bundle/scenes/{name}");

    static void Enter(Node template, string name, bool additive)
    {
        SceneTree tree = App.Tree;
        Scene scene = new(name), before = tree.Active;
        Scene[] old = additive ? [] : [.. tree.Loaded];
        tree.Loaded.Add(scene);
        tree.Active = scene;
        foreach (Scene other in old)
            tree.Leave(other);
        template.Copy();
        if (additive)
            tree.Active = before;
    }
}
