namespace Ardo.Engine;

/// <summary>Loads and unloads scenes. A scene is a node template; several can be loaded at the same time.</summary>
public static class Scenes
{
    /// <summary>Names of the loaded scenes, in the order in which they were loaded.</summary>
    public static IReadOnlyList<string> Loaded => [.. App.Tree.Loaded.Select(scene => scene.Name)];

    /// <summary>Name of the scene to which new nodes are added.</summary>
    public static string Active => App.Tree.Active.Name;

    /// <summary>
    /// Loads a scene in a later frame, in addition to the loaded scenes or in place of them. Reports completion even if the scene doesn't exist.
    /// </summary>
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

    /// <summary>Removes the scene with all its nodes in a later frame.</summary>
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
