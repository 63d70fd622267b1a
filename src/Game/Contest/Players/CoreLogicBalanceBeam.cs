using Game.Places;
using static Game.ContestVideDefine;

namespace Game;

/// <summary>Shows a routine on the beam. Some pieces happen where she is, wherever that may be.</summary>
public sealed class CoreLogicBalanceBeam : ConnectedRoutine<BalanceBeamAnimationData>
{
    /// <summary>Where she chalks her hands, and where she walks along the beam, on the mat.</summary>
    static readonly View
        atTheChalk = new(new(17.32f, 0.22f, -4.75f), 135, default, default, 0),
        onHerWay   = new(new(16.2f, -0.147f, 8.3f), 90, default, default, 0);

    /// <summary>How high the ground is where she chalks her hands. Her shadow lies on it.</summary>
    const float ChalkGround = 0.37f;

    BalanceBeamAnimationData? lastPlace;

    protected override string Movements => "balance_beam_animator";
    protected override View View => View.Beam;

    public override void Lanch(CoreParamEntity param)
    {
        base.Lanch(param);
        StartRoutine(Noises.Follow(m_CurRole, m_ContestData, Object, what => !Noises.IsOfFeet(what)));
    }

    public override IEnumerator PlayBefore()
    {
        ComeOut();
        var powder = VimoLoad.InstantiateOrCreate("prop/FloortInEffect", m_CurRole.Object.Parent);
        atTheChalk.Place(m_StageParent);
        m_CurRole.Shadow?.EnableFollowFreezeY(ChalkGround);
        yield return ChalkHands(powder);

        // What still flies would come along to where nobody stands.
        powder.Destroy();
        onHerWay.Place(m_StageParent);
        m_CurRole.Shadow?.EnableFollowFreezeY(0);
        yield return WalkIn();

        View.Place(m_StageParent);
        foreach (var choice in (ReadOnlySpan<string>)[ANIMTION_START, ANIMTION_LANDING, ANIMTION_END]) m_ContestData.videoParamsDict[choice] = Chance.Happens(0.5f);
    }

    protected override List<BalanceBeamAnimationData> Connect(IReadOnlyList<GameSkillsData> moves)
    {
        bool start = Decided(ANIMTION_START), end = Decided(ANIMTION_END), landing = Decided(ANIMTION_LANDING);
        var pieces = BeamMoves.Through(BalanceAnimType.None, [start ? BalanceAnimType.Start01 : BalanceAnimType.Start02, .. moves.Select(move => move.BalanceAnimType)]);
        return moves is [.., var last] ? [.. pieces, .. BeamMoves.Down(last.BalanceAnimType, end, landing)] : pieces;
    }

    protected override Action? Begin(BalanceBeamAnimationData piece)
    {
        var place = BeamMoves.Along(piece, ref lastPlace);
        if (place == 0) return null;
        var her = m_CurRole.Object;
        var rest = her.LocalPosition.X;
        her.SetLocal_X(place);
        // Her camera comes along. Without one of its own the piece is seen by the last one, which knows where she is.
        if (piece.AniCameraPath != "") m_CameraAnimRoot.SetLocal_X(place);
        return () =>
        {
            her.SetLocal_X(rest);
            m_CameraAnimRoot.SetLocal_X(0);
        };
    }
}
