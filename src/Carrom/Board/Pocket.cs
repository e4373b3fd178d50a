namespace Strivane.Carrom;

/// <summary>A pocket: a circle that catches what touches it slowly enough.</summary>
public sealed class Pocket : Entity
{
    internal Pocket(Engine engine, int id, Vec2 position) : base(engine, id, CarromItemTag.Pocket, position, BoardMeasures.PocketRadius) =>
        phyProperties.isStatic = true;

    public override bool isTrigger => true;
}
