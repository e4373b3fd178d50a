/*
 * Makes the bodies of a board and finds them by id or tag. A body's id is both its index in the
 * list and its row in the shared motion columns, so the two must stay in step.
 */
namespace Strivane.Carrom;

/// <summary>The bodies of a board, in the order of their making; none is ever removed.</summary>
public sealed class EntityManager(Engine engine)
{
    internal readonly Motion motion = new();
    readonly List<Entity> entities = [];

    public IReadOnlyList<Entity> listEntity => entities;

    public Entity GetEntity(int id) => entities[id];

    /// <summary>The first body of this kind.</summary>
    public Entity? GetEntityByTag(CarromItemTag tag)
    {
        foreach (var entity in entities)
            if (entity.tag == tag) return entity;
        return null;
    }

    internal void CreateEntity(CarromItemTag tag, Vec2 position)
    {
        var id = entities.Count;
        Entity? entity = tag switch
        {
            CarromItemTag.W or CarromItemTag.B or CarromItemTag.Q => new Coin(engine, id, tag, position),
            CarromItemTag.Striker => new Striker(engine, id, position),
            CarromItemTag.Pocket => new Pocket(engine, id, position),
            CarromItemTag.Board => new Board(engine, id, position),
            _ => null,
        };
        // A tag with no body of its own adds nothing and uses up no id, so ids stay without gaps.
        if (entity != null) entities.Add(entity);
    }
}
