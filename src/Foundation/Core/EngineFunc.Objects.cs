
namespace Ardo.Core;

// Functions for finding and copying nodes.
public static partial class EngineFunc
{
    /// <summary>Returns the first node of this name, starting with <paramref name="trans"/> itself, or null.</summary>
    public static Node? FindChildByName(string strName, Node trans)
    {
        if (trans.Name == strName) return trans;
        foreach (Node child in trans.Children)
            if (FindChildByName(strName, child) is { } found) return found;
        return null;
    }

    /// <summary>Adds all nodes below the parent whose names contain the word. A node comes after those below it.</summary>
    public static void FindChildsBySearchWord(string searchWord, Node parent, List<Node> results)
    {
        foreach (Node child in parent.Children)
        {
            FindChildsBySearchWord(searchWord, child, results);
            if (child.Name.Contains(searchWord)) results.Add(child);
        }
    }

    /// <summary>Adds all nodes below the parent. A node comes before those below it.</summary>
    public static void CollectChildsInHierarchy(Node parent, List<Node> collectBuffer)
    {
        foreach (Node child in parent.Children)
        {
            collectBuffer.Add(child);
            CollectChildsInHierarchy(child, collectBuffer);
        }
    }

    /// <summary>Adds the first component of this type from the parent and each node below it, including inactive ones.</summary>
    public static void GetComponentsInHierarchy<T>(Node parent, List<T> collectBuffer)
        where T : class
    {
        if (parent.Get<T>() is { } component) collectBuffer.Add(component);
        foreach (Node child in parent.Children) GetComponentsInHierarchy(child, collectBuffer);
    }

    /// <summary>Returns the first component of this type on an active node, or otherwise on an inactive one.</summary>
    public static T? GetComponentInHierarchy<T>(Node parent)
        where T : class => parent.GetBelow<T>() ?? parent.GetBelow<T>(inactive: true);

    /// <summary>Adds a copy of a component to another node, with the values of its public fields.</summary>
    public static T? CopyComponent<T>(T original, Node destination)
        where T : Component => CopyComponent(destination, original) as T;

    /// <summary>Returns the cached component if it still exists, otherwise the one on the same node. Logs a warning if there is none.</summary>
    public static T? GetComponentIfNull<T>(Component that, T? cachedT)
        where T : Component
    {
        if (cachedT.Live() is not null) return cachedT;
        T? component = that.Node.Get<T>();
        if (component is null) Debug.LogWarning($"GetComponent of type {typeof(T).Name} failed on {that.Node.Name}");
        return component;
    }

    /// <summary>Returns a copy of a node, or of a component together with its node.</summary>
    public static T? InstantiateObj<T>(T? obj)
        where T : EngineObject => obj switch
        {
            Node node => node.Copy() as T,
            Component component => component.Copy() as T,
            // Assets such as textures are never changed, so they can be shared.
            _ => obj,
        };

    /// <summary>Returns a copy of a template that comes with the program; null if it is missing.</summary>
    public static T? InstantResourceObj<T>(string strPath)
        where T : EngineObject
    {
        Debug.Log("InstantResourceObj : ", strPath);
        if (BuiltInAssets.Load<T>(strPath) is { } template) return InstantiateObj(template);
        Debug.LogErrorFormat("{0} is null!!", strPath);
        Service.Log(strPath + " is null!!");
        return null;
    }
}
