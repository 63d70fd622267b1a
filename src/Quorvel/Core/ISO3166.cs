/*
 * Turns a table of country codes, kept as text in the program itself, into records, and finds one
 * of them by its two letters. Nothing is read until somebody first asks for the Collection; then
 * the whole table is cut into rows, and the result is kept for later calls. FromAlpha2 goes
 * through that same list from the top, so a first call to it also pays for the reading, and later
 * ones only for the search. No file and no network are needed, and a new or changed country means
 * a new or changed row.
 */
using System.Collections.ObjectModel;
using System.Globalization;

namespace Quorvel;

/// <summary>
/// Holds one row of the table. Two records with the same four values count as equal, even when they
/// are different objects, as records compare by value. The number has lost its leading zeros:
/// Afghanistan's 004 is kept as 4, so whoever needs the three digits back must write it with the
/// format D3. The two codes keep the capital letters of the table, and the name keeps whatever the
/// row says after the number, commas and brackets included.
/// </summary>
public sealed record ISO3166Country(string Name, string Alpha2, string Alpha3, int NumericCode);

/// <summary>All countries by their official codes: for names of those that a server knows only by code.</summary>
public static class ISO3166
{
    /// <summary>
    /// Null until the Collection is first read, and filled only there. It is assigned after the
    /// last row has been read, so a row that can't be parsed leaves it null: the next reader would
    /// start over and meet the same exception, never a list with half the countries.
    /// </summary>
    static Collection<ISO3166Country>? _collection;

    /// <summary>
    /// Cuts each row at fixed places: in "AF AFG 004 Afghanistan" characters 0 and 1 give AF, 3 to
    /// 5 give AFG, 7 to 9 give 4, and the name starts at 11. Splitting at blanks wouldn't do, since
    /// names have blanks of their own, like American Samoa. The invariant culture keeps the
    /// player's language settings out of the reading of numbers. Callers share one list and could
    /// change it, which FromAlpha2 would then see as well: treat it as read-only.
    /// </summary>
    public static Collection<ISO3166Country> Collection => _collection ??= new([.. table.Split('\n').Select(row =>
        new ISO3166Country(row[11..], row[..2], row[3..6], int.Parse(row[7..10], CultureInfo.InvariantCulture)))]);

    /// <summary>The country with this code of two capital letters, or null.</summary>
    public static ISO3166Country? FromAlpha2(string alpha2) => Collection.FirstOrDefault(country => country.Alpha2 == alpha2);

    /// <summary>
    /// One country a row, with one blank between the fields and the number filled up to three
    /// digits, since the places are fixed. With 4 instead of 004, Afghanistan's number would be
    /// read from "4 A" and throw, and every look-up would fail with it, not just that one. A blank
    /// row would throw too, being shorter than 11 characters. The indentation up to the closing
    /// quotes isn't part of the text, nor is the last line break. Rows must end in a plain \n: with
    /// \r\n each name but the last would keep the \r.
    /// </summary>
    const string table = """
        AF AFG 004 Afghanistan
        AX ALA 248 Åland Islands
        AL ALB 008 Albania
        DZ DZA 012 Algeria
        AS ASM 016 American Samoa
        AD AND 020 Andorra
        AO AGO 024 Angola
        AI AIA 660 Anguilla
        AQ ATA 010 Antarctica
        AG ATG 028 Antigua and Barbuda
        AR ARG 032 Argentina
        AM ARM 051 Armenia
        AW ABW 533 Aruba
        AU AUS 036 Australia
        AT AUT 040 Austria
        AZ AZE 031 Azerbaijan
        BS BHS 044 Bahamas
        BH BHR 048 Bahrain
        BD BGD 050 Bangladesh
        BB BRB 052 Barbados
        BY BLR 112 Belarus
        BE BEL 056 Belgium
        BZ BLZ 084 Belize
        BJ BEN 204 Benin
        BM BMU 060 Bermuda
        BT BTN 064 Bhutan
        BO BOL 068 Bolivia (Plurinational State of)
        BQ BES 535 Bonaire, Sint Eustatius and Saba
        BA BIH 070 Bosnia and Herzegovina
        BW BWA 072 Botswana
        BV BVT 074 Bouvet Island
        BR BRA 076 Brazil
        IO IOT 086 British Indian Ocean Territory
        BN BRN 096 Brunei Darussalam
        BG BGR 100 Bulgaria
        BF BFA 854 Burkina Faso
        BI BDI 108 Burundi
        CV CPV 132 Cabo Verde
        KH KHM 116 Cambodia
        CM CMR 120 Cameroon
        CA CAN 124 Canada
        KY CYM 136 Cayman Islands
        CF CAF 140 Central African Republic
        TD TCD 148 Chad
        CL CHL 152 Chile
        CN CHN 156 China
        CX CXR 162 Christmas Island
        CC CCK 166 Cocos (Keeling) Islands
        CO COL 170 Colombia
        KM COM 174 Comoros
        CG COG 178 Congo
        CD COD 180 Congo (Democratic Republic of the)
        CK COK 184 Cook Islands
        CR CRI 188 Costa Rica
        CI CIV 384 Côte d'Ivoire
        HR HRV 191 Croatia
        CU CUB 192 Cuba
        CW CUW 531 Curaçao
        CY CYP 196 Cyprus
        CZ CZE 203 Czechia
        DK DNK 208 Denmark
        DJ DJI 262 Djibouti
        DM DMA 212 Dominica
        DO DOM 214 Dominican Republic
        EC ECU 218 Ecuador
        EG EGY 818 Egypt
        SV SLV 222 El Salvador
        GQ GNQ 226 Equatorial Guinea
        ER ERI 232 Eritrea
        EE EST 233 Estonia
        SZ SWZ 748 Eswatini
        ET ETH 231 Ethiopia
        FK FLK 238 Falkland Islands (Malvinas)
        FO FRO 234 Faroe Islands
        FJ FJI 242 Fiji
        FI FIN 246 Finland
        FR FRA 250 France
        GF GUF 254 French Guiana
        PF PYF 258 French Polynesia
        TF ATF 260 French Southern Territories
        GA GAB 266 Gabon
        GM GMB 270 Gambia
        GE GEO 268 Georgia
        DE DEU 276 Germany
        GH GHA 288 Ghana
        GI GIB 292 Gibraltar
        GR GRC 300 Greece
        GL GRL 304 Greenland
        GD GRD 308 Grenada
        GP GLP 312 Guadeloupe
        GU GUM 316 Guam
        GT GTM 320 Guatemala
        GG GGY 831 Guernsey
        GN GIN 324 Guinea
        GW GNB 624 Guinea-Bissau
        GY GUY 328 Guyana
        HT HTI 332 Haiti
        HM HMD 334 Heard Island and McDonald Islands
        VA VAT 336 Holy See
        HN HND 340 Honduras
        HK HKG 344 Hong Kong
        HU HUN 348 Hungary
        IS ISL 352 Iceland
        IN IND 356 India
        ID IDN 360 Indonesia
        IR IRN 364 Iran (Islamic Republic of)
        IQ IRQ 368 Iraq
        IE IRL 372 Ireland
        IM IMN 833 Isle of Man
        IL ISR 376 Israel
        IT ITA 380 Italy
        JM JAM 388 Jamaica
        JP JPN 392 Japan
        JE JEY 832 Jersey
        JO JOR 400 Jordan
        KZ KAZ 398 Kazakhstan
        KE KEN 404 Kenya
        KI KIR 296 Kiribati
        KP PRK 408 Korea (Democratic People's Republic of)
        KR KOR 410 Korea (Republic of)
        KW KWT 414 Kuwait
        KG KGZ 417 Kyrgyzstan
        LA LAO 418 Lao People's Democratic Republic
        LV LVA 428 Latvia
        LB LBN 422 Lebanon
        LS LSO 426 Lesotho
        LR LBR 430 Liberia
        LY LBY 434 Libya
        LI LIE 438 Liechtenstein
        LT LTU 440 Lithuania
        LU LUX 442 Luxembourg
        MO MAC 446 Macao
        MG MDG 450 Madagascar
        MW MWI 454 Malawi
        MY MYS 458 Malaysia
        MV MDV 462 Maldives
        ML MLI 466 Mali
        MT MLT 470 Malta
        MH MHL 584 Marshall Islands
        MQ MTQ 474 Martinique
        MR MRT 478 Mauritania
        MU MUS 480 Mauritius
        YT MYT 175 Mayotte
        MX MEX 484 Mexico
        FM FSM 583 Micronesia (Federated States of)
        MD MDA 498 Moldova (Republic of)
        MC MCO 492 Monaco
        MN MNG 496 Mongolia
        ME MNE 499 Montenegro
        MS MSR 500 Montserrat
        MA MAR 504 Morocco
        MZ MOZ 508 Mozambique
        MM MMR 104 Myanmar
        NA NAM 516 Namibia
        NR NRU 520 Nauru
        NP NPL 524 Nepal
        NL NLD 528 Netherlands (Kingdom of the)
        NC NCL 540 New Caledonia
        NZ NZL 554 New Zealand
        NI NIC 558 Nicaragua
        NE NER 562 Niger
        NG NGA 566 Nigeria
        NU NIU 570 Niue
        NF NFK 574 Norfolk Island
        MK MKD 807 North Macedonia
        MP MNP 580 Northern Mariana Islands
        NO NOR 578 Norway
        OM OMN 512 Oman
        PK PAK 586 Pakistan
        PW PLW 585 Palau
        PS PSE 275 Palestine, State of
        PA PAN 591 Panama
        PG PNG 598 Papua New Guinea
        PY PRY 600 Paraguay
        PE PER 604 Peru
        PH PHL 608 Philippines
        PN PCN 612 Pitcairn
        PL POL 616 Poland
        PT PRT 620 Portugal
        PR PRI 630 Puerto Rico
        QA QAT 634 Qatar
        RE REU 638 Réunion
        RO ROU 642 Romania
        RU RUS 643 Russian Federation
        RW RWA 646 Rwanda
        BL BLM 652 Saint Barthélemy
        SH SHN 654 Saint Helena, Ascension and Tristan da Cunha
        KN KNA 659 Saint Kitts and Nevis
        LC LCA 662 Saint Lucia
        MF MAF 663 Saint Martin (French part)
        PM SPM 666 Saint Pierre and Miquelon
        VC VCT 670 Saint Vincent and the Grenadines
        WS WSM 882 Samoa
        SM SMR 674 San Marino
        ST STP 678 Sao Tome and Principe
        SA SAU 682 Saudi Arabia
        SN SEN 686 Senegal
        RS SRB 688 Serbia
        SC SYC 690 Seychelles
        SL SLE 694 Sierra Leone
        SG SGP 702 Singapore
        SX SXM 534 Sint Maarten (Dutch part)
        SK SVK 703 Slovakia
        SI SVN 705 Slovenia
        SB SLB 090 Solomon Islands
        SO SOM 706 Somalia
        ZA ZAF 710 South Africa
        GS SGS 239 South Georgia and the South Sandwich Islands
        SS SSD 728 South Sudan
        ES ESP 724 Spain
        LK LKA 144 Sri Lanka
        SD SDN 729 Sudan
        SR SUR 740 Suriname
        SJ SJM 744 Svalbard and Jan Mayen
        SE SWE 752 Sweden
        CH CHE 756 Switzerland
        SY SYR 760 Syrian Arab Republic
        TW TWN 158 Taiwan (Province of China)
        TJ TJK 762 Tajikistan
        TZ TZA 834 Tanzania, United Republic of
        TH THA 764 Thailand
        TL TLS 626 Timor-Leste
        TG TGO 768 Togo
        TK TKL 772 Tokelau
        TO TON 776 Tonga
        TT TTO 780 Trinidad and Tobago
        TN TUN 788 Tunisia
        TR TUR 792 Türkiye
        TM TKM 795 Turkmenistan
        TC TCA 796 Turks and Caicos Islands
        TV TUV 798 Tuvalu
        UG UGA 800 Uganda
        UA UKR 804 Ukraine
        AE ARE 784 United Arab Emirates
        GB GBR 826 United Kingdom of Great Britain and Northern Ireland
        US USA 840 United States of America
        UM UMI 581 United States Minor Outlying Islands
        UY URY 858 Uruguay
        UZ UZB 860 Uzbekistan
        VU VUT 548 Vanuatu
        VE VEN 862 Venezuela (Bolivarian Republic of)
        VN VNM 704 Viet Nam
        VG VGB 092 Virgin Islands (British)
        VI VIR 850 Virgin Islands (U.S.)
        WF WLF 876 Wallis and Futuna
        EH ESH 732 Western Sahara
        YE YEM 887 Yemen
        ZM ZMB 894 Zambia
        ZW ZWE 716 Zimbabwe
        """;
}
