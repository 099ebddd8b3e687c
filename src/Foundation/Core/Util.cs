using System.Globalization;
using Ardo.Options;

namespace Ardo.Core;

/// <summary>Helper functions for nodes, times and random numbers.</summary>
public static partial class Util
{
    /// <summary>Moves a node to another parent, without rotation and at scale 1.</summary>
    public static void setParents(Node current, Node parents, bool isSameLayer = false)
    {
        current.SetParent(parents, keepWorld: false);
        current.ResetTransform();
        if (isSameLayer) current.SetLayer(parents.Layer);
    }

    /// <summary>Moves a node to another parent without rotation, but keeps its scale.</summary>
    public static void setParentsExceptScale(Node current, Node parents, bool isSameLayer = false)
    {
        Vector3 scale = current.LocalScale;
        setParents(current, parents, isSameLayer);
        current.LocalScale = scale;
    }

    /// <summary>Returns the node of this name at or below a node, preferably an active one; null if there is none.</summary>
    public static Node? findRecursive(Node? current, string name)
    {
        if (current is null || current.Name == name) return current;
        Node? hidden = null;
        foreach (Node child in current.Children)
        {
            if (findRecursive(child, name) is not { } found) continue;
            if (child.ActiveInTree) return found;
            hidden = found;
        }
        return hidden;
    }

    public static Node? findRecursiveTag(Node current, string tagName) =>
        current.Tag == tagName
            ? current : current.Children.Select(child => findRecursiveTag(child, tagName)).FirstOrDefault(found => found is not null);

    public static Node? findGameObjectWidhTag(string name, string tagName) => Node.FindTag(tagName, name);

    /// <summary>Updates the shaders of all materials on a node and below it, including inactive nodes.</summary>
    public static void ReAssignShader(Node obj)
    {
        foreach (Renderer renderer in obj.GetAll<Renderer>(below: true, inactive: true)) renderer.Materials.Each(ReAssignShader);
    }

    /// <summary>Makes a material look up its shader again, by setting the shader's name.</summary>
    public static void ReAssignShader(Material mat)
    {
        string name = mat.Shader;
        mat.Shader = name;
    }

    /// <summary>Reverses the triangles of a character's meshes. This affects all characters that share these meshes.</summary>
    public static void skinMeshFlip(Node go)
    {
        if (go.Get<SkinnedRenderer>() is not { Mesh: { } nearest } renderer) return;
        foreach (Mesh mesh in renderer.LodMeshes.Prepend(nearest).Distinct()) mesh.Triangles = [.. Enumerable.Reverse(mesh.Triangles)];
    }

    public static void changeLayersRecursively(Node current, string name) => current.SetLayer(name);

    /// <summary>Adds the nodes below a node. On each level it stops at the first node with an <see cref="FxClear"/>.</summary>
    public static void GetRecursiveTransform(Node trans, List<Node> list)
    {
        foreach (Node child in trans.Children)
        {
            if (child.Get<FxClear>() is not null) return;
            list.Add(child);
            GetRecursiveTransform(child, list);
        }
    }

    public static IEnumerator waitThenCallback(float time, Action callback)
    {
        yield return Wait.Seconds(time);
        callback();
    }

    public static IEnumerator waitThenCallbackNextFrame(Action callback)
    {
        yield return Wait.EndOfFrame;
        callback();
    }

    /// <summary>Waits until no clip is playing.</summary>
    public static IEnumerator WaitForAnimation(ClipPlayer animation)
    {
        do yield return null;
        while (animation.IsPlaying());
    }

    /// <summary>Returns the date of the first Monday after today.</summary>
    public static DateTime getNewWeekMonday()
    {
        DateTime today = Clock.Now.Date;
        return today.AddDays(((int)DayOfWeek.Monday - (int)today.DayOfWeek + 6) % 7 + 1);
    }

    public static DateTime getNextDay() => Clock.Now.Date.AddDays(1);

    public static string pathForDocumentsFile(string filename) => Path.Combine(Device.DataFolder, filename);

    /// <summary>Returns a random integer from min to max, both inclusive.</summary>
    public static int RandomRange(int min, int max) => min == max ? min : App.Random.Next(min, max + 1);

    /// <summary>Fills the array with the numbers from 0 on, and swaps each with one at a random index from nStart to nEnd.</summary>
    public static int[] shuffle(int nStart, int nEnd, int[] arVal)
    {
        for (int i = 0; i < arVal.Length; i++) arVal[i] = i;
        for (int i = arVal.Length - 1; i >= 0; i--)
        {
            int k = RandomRange(nStart, nEnd);
            (arVal[i], arVal[k]) = (arVal[k], arVal[i]);
        }
        return arVal;
    }

    /// <summary>Calls a public method without parameters by its name, if there is one.</summary>
    public static void CallMethodByReflex(object target, string name) => target.GetType().GetMethod(name, [])?.Invoke(target, null);

    public static T? To<T>(object? value) => (T?)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
}
