/*
 * Describes one node of a Model, with Parent as an index into Model.Nodes, or -1 for the root.
 */
namespace Ardo.Engine;

sealed record ModelNode(string Name, int Parent, Vector3 Place, Quaternion Turn, Vector3 Scale)
{
    public List<ModelPart> Parts { get; } = [];
}
