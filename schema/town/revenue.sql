-- Revenue of 2016. A row is an account: number, code, forecast, then what it collected from January to February,
-- March to April and so on. Each heading names the line of the budget balance that its rows feed (in brackets the
-- line of the detailed layout) and their sums: forecast | changes of the forecast | first bimester | whole year.
-- purposes.sql tells which accounts are the pension fund's.

-- line 4 [4001] Impostos: IPTU = 600000 | 0 | 40000 | 560000
EXECUTE PROCEDURE REVENUE(1, '1112.02.00.00', 600000, 40000, 260000, 120000, 60000, 50000, 30000);
-- line 4 [4002] Impostos: ITBI = 100000 | 0 | 10000 | 98000
EXECUTE PROCEDURE REVENUE(2, '1112.08.00.00', 100000, 10000, 12000, 16000, 18000, 20000, 22000);
-- line 4 [4003] Impostos: ISS, and a receipt of June taken back = 450000 | 0 | 60000 | 449500
EXECUTE PROCEDURE REVENUE(3, '1113.05.00.00', 450000, 60000, 70000, 74000, 76000, 80000, 90000);
EXECUTE PROCEDURE REVENUE_ON(3, '2016-06-15', -500);
-- line 4 [4004] Impostos: income tax withheld = 150000 | 0 | 20000 | 154000
EXECUTE PROCEDURE REVENUE(4, '1112.04.31.00', 150000, 20000, 26000, 26000, 26000, 26000, 30000);
-- line 5 Taxas = 100000 | 0 | 32000 | 86000
EXECUTE PROCEDURE REVENUE(5, '1121.25.00.00', 60000, 30000, 10000, 4000, 2000, 2000, 2000);
EXECUTE PROCEDURE REVENUE(6, '1122.90.00.00', 40000, 2000, 16000, 8000, 4000, 4000, 2000);
-- line 6 Contribuição de Melhoria = 10000 | 0 | 1000 | 4000
EXECUTE PROCEDURE REVENUE(7, '1130.01.00.00', 10000, 1000, 0, 0, 0, 0, 3000);

-- line 11 Contribuições Sociais: civil servants to their pension fund = 300000 | 0 | 44000 | 310000
EXECUTE PROCEDURE REVENUE(8, '1210.29.07.00', 270000, 40000, 42000, 44000, 46000, 47000, 63000);
EXECUTE PROCEDURE REVENUE(66, '1210.29.09.00', 20000, 3000, 3000, 3000, 3000, 4000, 5000);
EXECUTE PROCEDURE REVENUE(67, '1210.29.11.00', 10000, 1000, 1000, 1000, 1000, 1000, 2000);
-- line 12 Contribuição de Intervenção no Domínio Econômico = 5000 | 0 | 600 | 2000
EXECUTE PROCEDURE REVENUE(9, '1220.21.00.00', 5000, 600, 0, 0, 0, 0, 1400);
-- line 13 Contribuição de Iluminação Pública, under its old and its new code = 150000 | 0 | 20000 | 132000
EXECUTE PROCEDURE REVENUE(10, '1220.29.00.00', 120000, 18000, 20000, 20000, 22000, 22000, 22000);
EXECUTE PROCEDURE REVENUE(11, '1230.00.00.00', 30000, 2000, 0, 0, 0, 0, 6000);

-- line 21 Receitas Imobiliárias = 24000 | 0 | 4000 | 24000
EXECUTE PROCEDURE REVENUE(12, '1311.00.00.00', 24000, 4000, 4000, 4000, 4000, 4000, 4000);
-- line 22 Receitas de Valores Mobiliários, the second account of the pension fund = 280000 | 0 | 42000 | 300000
EXECUTE PROCEDURE REVENUE(13, '1325.01.00.00', 80000, 12000, 14000, 14000, 16000, 16000, 18000);
EXECUTE PROCEDURE REVENUE(14, '1328.10.00.00', 200000, 30000, 32000, 36000, 34000, 38000, 40000);
-- line 23 Receitas de Concessões e Permissões = 15000 | 0 | 2400 | 5000
EXECUTE PROCEDURE REVENUE(15, '1331.00.00.00', 15000, 2400, 0, 0, 0, 0, 2600);
-- line 24 Compensações Financeiras = 8000 | 0 | 1200 | 3000
EXECUTE PROCEDURE REVENUE(16, '1340.00.00.00', 8000, 1200, 0, 0, 0, 0, 1800);
-- line 26 Receita da Cessão de Direitos = 12000 | 0 | 2200 | 5000
EXECUTE PROCEDURE REVENUE(17, '1360.00.00.00', 12000, 2200, 0, 0, 0, 0, 2800);
-- line 27 Outras Receitas Patrimoniais = 3000 | 0 | 400 | 1200
EXECUTE PROCEDURE REVENUE(18, '1390.00.00.00', 3000, 400, 0, 0, 0, 0, 800);

-- line 31 Receita da Produção Vegetal = 4000 | 0 | 1000 | 2600
EXECUTE PROCEDURE REVENUE(19, '1410.00.00.00', 4000, 1000, 0, 0, 0, 0, 1600);
-- line 32 Receita da Produção Animal e Derivados = 6000 | 0 | 1400 | 3800
EXECUTE PROCEDURE REVENUE(20, '1420.00.00.00', 6000, 1400, 0, 0, 0, 0, 2400);
-- line 33 Outras Receitas Agropecuárias = 2000 | 0 | 200 | 800
EXECUTE PROCEDURE REVENUE(21, '1490.00.00.00', 2000, 200, 0, 0, 0, 0, 600);

-- line 41 [44] Receita da Indústria Extrativa Mineral = 1000 | 0 | 100 | 400
EXECUTE PROCEDURE REVENUE(22, '1510.00.00.00', 1000, 100, 0, 0, 0, 0, 300);
-- line 42 Receita da Indústria de Transformação = 7000 | 0 | 1800 | 3800
EXECUTE PROCEDURE REVENUE(23, '1520.00.00.00', 7000, 1800, 0, 0, 0, 0, 2000);
-- line 43 Receita da Indústria de Construção = 9000 | 0 | 1600 | 5000
EXECUTE PROCEDURE REVENUE(24, '1530.00.00.00', 9000, 1600, 0, 0, 0, 0, 3400);
-- line 44 Outras Receitas da Indústria = 2500 | 0 | 300 | 1000
EXECUTE PROCEDURE REVENUE(25, '1590.00.00.00', 2500, 300, 0, 0, 0, 0, 700);
-- line 51 [50] Receita de Serviços = 50000 | 0 | 7000 | 50000
EXECUTE PROCEDURE REVENUE(26, '1600.13.00.00', 44000, 6000, 7000, 7000, 7000, 8000, 9000);
EXECUTE PROCEDURE REVENUE(68, '1600.13.00.00', 6000, 1000, 1000, 1000, 1000, 1000, 1000);

-- line 61 Transferências Intergovernamentais = 8858000 | 0 | 1487500 | 9014000
-- The FPM also came in on the last day of February, and a part of the ICMS on the last day of the year.
EXECUTE PROCEDURE REVENUE(27, '1721.01.02.00', 3600000, 600000, 580000, 620000, 560000, 540000, 700000);
EXECUTE PROCEDURE REVENUE_ON(27, '2016-02-29', 50000);
EXECUTE PROCEDURE REVENUE(28, '1721.01.05.00', 30000, 500, 500, 500, 500, 20000, 8000);
EXECUTE PROCEDURE REVENUE(29, '1721.33.11.00', 800000, 130000, 134000, 136000, 134000, 136000, 150000);
EXECUTE PROCEDURE REVENUE(30, '1721.34.00.00', 60000, 10000, 10000, 10000, 10000, 10000, 10000);
EXECUTE PROCEDURE REVENUE(31, '1721.35.01.00', 90000, 24000, 14000, 14000, 14000, 14000, 16000);
EXECUTE PROCEDURE REVENUE(32, '1721.35.03.00', 48000, 8000, 8000, 8000, 8000, 8000, 8000);
EXECUTE PROCEDURE REVENUE(33, '1721.36.00.00', 12000, 2000, 2000, 2000, 2000, 2000, 2000);
EXECUTE PROCEDURE REVENUE(34, '1722.01.01.00', 2400000, 380000, 390000, 400000, 410000, 420000, 410000);
EXECUTE PROCEDURE REVENUE_ON(34, '2016-12-31', 20000);
EXECUTE PROCEDURE REVENUE(35, '1722.01.02.00', 300000, 30000, 50000, 70000, 80000, 50000, 30000);
EXECUTE PROCEDURE REVENUE(36, '1722.01.04.00', 18000, 3000, 3000, 3000, 3000, 3000, 3000);
EXECUTE PROCEDURE REVENUE(37, '1724.01.00.00', 1500000, 250000, 240000, 250000, 260000, 250000, 290000);
-- line 61 Transferências Intergovernamentais: a fifth for FUNDEB = -1272000 | 0 | -203100 | -1280000
EXECUTE PROCEDURE DEDUCTION(901, '9721.01.02.00', 27, -720000, -120000, -116000, -124000, -112000, -108000, -140000);
EXECUTE PROCEDURE DEDUCTION(902, '9721.01.05.00', 28, -6000, -100, -100, -100, -100, -4000, -1600);
EXECUTE PROCEDURE DEDUCTION(903, '9721.36.00.00', 33, -2400, -400, -400, -400, -400, -400, -400);
EXECUTE PROCEDURE DEDUCTION(904, '9722.01.01.00', 34, -480000, -76000, -78000, -80000, -82000, -84000, -86000);
EXECUTE PROCEDURE DEDUCTION(905, '9722.01.02.00', 35, -60000, -6000, -10000, -14000, -16000, -10000, -6000);
EXECUTE PROCEDURE DEDUCTION(906, '9722.01.04.00', 36, -3600, -600, -600, -600, -600, -600, -600);
-- line 62 Transferências de Instituições Privadas = 11000 | 0 | 1200 | 6000
EXECUTE PROCEDURE REVENUE(38, '1730.00.00.00', 11000, 1200, 0, 0, 0, 0, 4800);
-- line 63 Transferências do Exterior = 1500 | 0 | 400 | 1300
EXECUTE PROCEDURE REVENUE(39, '1740.00.00.00', 1500, 400, 0, 0, 0, 0, 900);
-- line 64 Transferências de Pessoas = 3500 | 0 | 800 | 2100
EXECUTE PROCEDURE REVENUE(40, '1750.00.00.00', 3500, 800, 0, 0, 0, 0, 1300);
-- line 65 Transferências de Convênios = 100000 | 0 | 20000 | 90000
EXECUTE PROCEDURE REVENUE(41, '1761.02.00.00', 100000, 20000, 0, 0, 40000, 0, 30000);
-- line 66 Transferências para o Combate à Fome = 2600 | 0 | 600 | 1700
EXECUTE PROCEDURE REVENUE(42, '1770.00.00.00', 2600, 600, 0, 0, 0, 0, 1100);

-- line 71 Multas e Juros de Mora = 20000 | 0 | 2000 | 16200
EXECUTE PROCEDURE REVENUE(43, '1911.38.00.00', 14000, 1400, 2000, 2000, 2000, 2000, 2200);
EXECUTE PROCEDURE REVENUE(44, '1913.11.00.00', 6000, 600, 800, 800, 800, 800, 800);
-- line 72 Indenizações e Restituições, the second account of the pension fund = 29500 | 0 | 4700 | 27400
EXECUTE PROCEDURE REVENUE(45, '1922.99.00.00', 4500, 700, 0, 0, 0, 0, 1700);
EXECUTE PROCEDURE REVENUE(46, '1922.10.00.00', 25000, 4000, 4000, 4000, 4000, 4000, 5000);
-- line 73 Receita da Dívida Ativa = 70000 | 0 | 8000 | 65000
EXECUTE PROCEDURE REVENUE(47, '1931.11.00.00', 70000, 8000, 12000, 14000, 12000, 10000, 9000);
-- line 74 Aportes Periódicos para Amortização de Déficit Atuarial do RPPS = 16000 | 0 | 2600 | 5800
EXECUTE PROCEDURE REVENUE(48, '1940.00.00.00', 16000, 2600, 0, 0, 0, 0, 3200);
-- line 75 Receitas Correntes Diversas = 13000 | 0 | 1700 | 4000
EXECUTE PROCEDURE REVENUE(49, '1990.99.00.00', 13000, 1700, 0, 0, 0, 0, 2300);

-- line 82 Operações de Crédito Internas = 250000 | 0 | 30000 | 170000
EXECUTE PROCEDURE REVENUE(50, '2114.00.00.00', 250000, 30000, 0, 80000, 0, 0, 60000);
-- line 83 Operações de Crédito Externas = 90000 | 0 | 14000 | 40000
EXECUTE PROCEDURE REVENUE(51, '2123.00.00.00', 90000, 14000, 0, 0, 0, 0, 26000);
-- line 91 Alienação de Bens Móveis, a car and in the end the shares of a company = 35000 | 0 | 5000 | 27000
EXECUTE PROCEDURE REVENUE(52, '2219.00.00.00', 35000, 5000, 0, 0, 0, 0, 0);
EXECUTE PROCEDURE REVENUE(69, '2211.01.00.00', NULL, 0, 0, 0, 0, 0, 22000);
-- line 92 Alienação de Bens Imóveis = 45000 | 0 | 6000 | 34000
EXECUTE PROCEDURE REVENUE(53, '2225.00.00.00', 45000, 6000, 0, 0, 0, 0, 28000);
-- line 100 Amortização de Empréstimos = 5500 | 0 | 900 | 2400
EXECUTE PROCEDURE REVENUE(54, '2300.70.00.00', 5500, 900, 0, 0, 0, 0, 1500);
-- line 111 Transferências Intergovernamentais = 140000 | 0 | 24000 | 108000
EXECUTE PROCEDURE REVENUE(55, '2421.37.00.00', 140000, 24000, 0, 0, 36000, 0, 48000);
-- line 112 Transferências de Instituições Privadas = 6500 | 0 | 1100 | 3000
EXECUTE PROCEDURE REVENUE(56, '2430.00.00.00', 6500, 1100, 0, 0, 0, 0, 1900);
-- line 113 Transferências do Exterior = 7500 | 0 | 1300 | 3400
EXECUTE PROCEDURE REVENUE(57, '2440.00.00.00', 7500, 1300, 0, 0, 0, 0, 2100);
-- line 114 Transferências de Pessoas = 8500 | 0 | 1500 | 4000
EXECUTE PROCEDURE REVENUE(58, '2450.00.00.00', 8500, 1500, 0, 0, 0, 0, 2500);
-- line 115 Transferência de Outras Instituições Públicas = 9500 | 0 | 1900 | 4600
EXECUTE PROCEDURE REVENUE(59, '2460.00.00.00', 9500, 1900, 0, 0, 0, 0, 2700);
-- line 116 Transferências de Convênios = 180000 | 0 | 32000 | 128000
EXECUTE PROCEDURE REVENUE(60, '2471.03.00.00', 180000, 32000, 0, 44000, 0, 0, 52000);
-- line 121 Integralização do Capital Social = 10500 | 0 | 2100 | 5000
EXECUTE PROCEDURE REVENUE(61, '2520.00.00.00', 10500, 2100, 0, 0, 0, 0, 2900);
-- line 122 Remuneração das Disponibilidades = 11500 | 0 | 2300 | 5400
EXECUTE PROCEDURE REVENUE(62, '2540.00.00.00', 11500, 2300, 0, 0, 0, 0, 3100);
-- line 123 Receitas de Capital Diversas = 12500 | 0 | 2500 | 5800
EXECUTE PROCEDURE REVENUE(63, '2590.01.00.00', 12500, 2500, 0, 0, 0, 0, 3300);
-- line 152 Dívida interna mobiliária: refinancing = 75000 | 0 | 11000 | 52000
EXECUTE PROCEDURE REVENUE(64, '2115.00.00.00', 75000, 11000, 0, 0, 0, 0, 41000);
-- line 161 Dívida externa mobiliária: refinancing = 55000 | 0 | 13000 | 44000
EXECUTE PROCEDURE REVENUE(65, '2122.00.00.00', 55000, 13000, 0, 0, 0, 0, 31000);

-- Revenue that one entity of the town receives from another.
-- line 131 [1011] Receita de Contribuições: the employers' part for the pension fund = 480000 | 0 | 76000 | 500000
EXECUTE PROCEDURE REVENUE(201, '7210.29.01.00', 480000, 76000, 78000, 80000, 82000, 84000, 100000);
-- line 131 [1012] Receita de Contribuições = 200 | 0 | 20 | 60
EXECUTE PROCEDURE REVENUE(202, '7220.00.00.00', 200, 20, 0, 0, 0, 0, 40);
-- line 132 [1021] Receita Patrimonial = 300 | 0 | 30 | 90
EXECUTE PROCEDURE REVENUE(203, '7310.00.00.00', 300, 30, 0, 0, 0, 0, 60);
-- line 132 [1022] Receita Patrimonial = 400 | 0 | 40 | 120
EXECUTE PROCEDURE REVENUE(204, '7320.00.00.00', 400, 40, 0, 0, 0, 0, 80);
-- line 132 [1023] Receita Patrimonial = 500 | 0 | 50 | 150
EXECUTE PROCEDURE REVENUE(205, '7330.00.00.00', 500, 50, 0, 0, 0, 0, 100);
-- line 132 [1024] Receita Patrimonial = 600 | 0 | 60 | 180
EXECUTE PROCEDURE REVENUE(206, '7340.00.00.00', 600, 60, 0, 0, 0, 0, 120);
-- line 132 [1025] Receita Patrimonial = 700 | 0 | 70 | 210
EXECUTE PROCEDURE REVENUE(207, '7390.00.00.00', 700, 70, 0, 0, 0, 0, 140);
-- line 133 [1051] Receita de Serviços = 800 | 0 | 80 | 240
EXECUTE PROCEDURE REVENUE(208, '7600.00.00.00', 800, 80, 0, 0, 0, 0, 160);
-- line 134 [1004] Outras Receitas: Impostos = 900 | 0 | 90 | 270
EXECUTE PROCEDURE REVENUE(209, '7112.00.00.00', 900, 90, 0, 0, 0, 0, 180);
-- line 134 [1005] Outras Receitas: Taxas = 1000 | 0 | 100 | 300
EXECUTE PROCEDURE REVENUE(210, '7120.00.00.00', 1000, 100, 0, 0, 0, 0, 200);
-- line 134 [1006] Outras Receitas: Contribuição de Melhoria = 1100 | 0 | 110 | 330
EXECUTE PROCEDURE REVENUE(211, '7130.00.00.00', 1100, 110, 0, 0, 0, 0, 220);
-- line 134 [1031] Outras Receitas: Produção Vegetal = 1200 | 0 | 120 | 360
EXECUTE PROCEDURE REVENUE(212, '7410.00.00.00', 1200, 120, 0, 0, 0, 0, 240);
-- line 134 [1032] Outras Receitas: Produção Animal = 1300 | 0 | 130 | 390
EXECUTE PROCEDURE REVENUE(213, '7420.00.00.00', 1300, 130, 0, 0, 0, 0, 260);
-- line 134 [1033] Outras Receitas: outras agropecuárias = 1400 | 0 | 140 | 420
EXECUTE PROCEDURE REVENUE(214, '7490.00.00.00', 1400, 140, 0, 0, 0, 0, 280);
-- line 134 [1041] Outras Receitas: Extrativa Mineral = 1500 | 0 | 150 | 450
EXECUTE PROCEDURE REVENUE(215, '7510.00.00.00', 1500, 150, 0, 0, 0, 0, 300);
-- line 134 [1042] Outras Receitas: Transformação = 1600 | 0 | 160 | 480
EXECUTE PROCEDURE REVENUE(216, '7520.00.00.00', 1600, 160, 0, 0, 0, 0, 320);
-- line 134 [1043] Outras Receitas: Construção = 1700 | 0 | 170 | 510
EXECUTE PROCEDURE REVENUE(217, '7530.00.00.00', 1700, 170, 0, 0, 0, 0, 340);
-- line 134 [1044] Outras Receitas: outras da indústria = 1800 | 0 | 180 | 540
EXECUTE PROCEDURE REVENUE(218, '7590.00.00.00', 1800, 180, 0, 0, 0, 0, 360);
-- line 134 [1061] Outras Receitas: transferências intergovernamentais = 1900 | 0 | 190 | 570
EXECUTE PROCEDURE REVENUE(219, '7720.00.00.00', 1900, 190, 0, 0, 0, 0, 380);
-- line 134 [1062] Outras Receitas: transferências de instituições privadas = 2000 | 0 | 200 | 600
EXECUTE PROCEDURE REVENUE(220, '7730.00.00.00', 2000, 200, 0, 0, 0, 0, 400);
-- line 134 [1063] Outras Receitas: transferências do exterior = 2100 | 0 | 210 | 630
EXECUTE PROCEDURE REVENUE(221, '7740.00.00.00', 2100, 210, 0, 0, 0, 0, 420);
-- line 134 [1064] Outras Receitas: transferências de pessoas = 2200 | 0 | 220 | 660
EXECUTE PROCEDURE REVENUE(222, '7750.00.00.00', 2200, 220, 0, 0, 0, 0, 440);
-- line 134 [1065] Outras Receitas: transferências de convênios = 2300 | 0 | 230 | 690
EXECUTE PROCEDURE REVENUE(223, '7760.00.00.00', 2300, 230, 0, 0, 0, 0, 460);
-- line 134 [1071] Outras Receitas: multas e juros = 2400 | 0 | 240 | 720
EXECUTE PROCEDURE REVENUE(224, '7910.00.00.00', 2400, 240, 0, 0, 0, 0, 480);
-- line 134 [1072] Outras Receitas: indenizações = 2500 | 0 | 250 | 750
EXECUTE PROCEDURE REVENUE(225, '7920.00.00.00', 2500, 250, 0, 0, 0, 0, 500);
-- line 134 [1073] Outras Receitas: dívida ativa = 2600 | 0 | 260 | 780
EXECUTE PROCEDURE REVENUE(226, '7930.00.00.00', 2600, 260, 0, 0, 0, 0, 520);
-- line 134 [1074] Outras Receitas: diversas, the actuarial deficit among them = 62800 | 0 | 10280 | 60840
EXECUTE PROCEDURE REVENUE(227, '7940.00.00.00', 60000, 10000, 10000, 10000, 10000, 10000, 10000);
EXECUTE PROCEDURE REVENUE(228, '7990.00.00.00', 2800, 280, 0, 0, 0, 0, 560);
-- line 134 [1082] Outras Receitas: operações de crédito internas = 2900 | 0 | 290 | 870
EXECUTE PROCEDURE REVENUE(229, '8114.00.00.00', 2900, 290, 0, 0, 0, 0, 580);
-- line 134 [1083] Outras Receitas: operações de crédito externas = 3000 | 0 | 300 | 900
EXECUTE PROCEDURE REVENUE(230, '8123.00.00.00', 3000, 300, 0, 0, 0, 0, 600);
-- line 134 [1091] Outras Receitas: alienação de bens móveis = 3100 | 0 | 310 | 930
EXECUTE PROCEDURE REVENUE(231, '8210.00.00.00', 3100, 310, 0, 0, 0, 0, 620);
-- line 134 [1092] Outras Receitas: alienação de bens imóveis = 3200 | 0 | 320 | 960
EXECUTE PROCEDURE REVENUE(232, '8220.00.00.00', 3200, 320, 0, 0, 0, 0, 640);
-- line 134 [1100] Outras Receitas: amortização de empréstimos = 3300 | 0 | 330 | 990
EXECUTE PROCEDURE REVENUE(233, '8300.00.00.00', 3300, 330, 0, 0, 0, 0, 660);
-- line 134 [1111] Outras Receitas: transferências de capital intergovernamentais = 3400 | 0 | 340 | 1020
EXECUTE PROCEDURE REVENUE(234, '8420.00.00.00', 3400, 340, 0, 0, 0, 0, 680);
-- line 134 [1112] Outras Receitas: transferências de capital de instituições privadas = 3500 | 0 | 350 | 1050
EXECUTE PROCEDURE REVENUE(235, '8430.00.00.00', 3500, 350, 0, 0, 0, 0, 700);
-- line 134 [1113] Outras Receitas: transferências de capital do exterior = 3600 | 0 | 360 | 1080
EXECUTE PROCEDURE REVENUE(236, '8440.00.00.00', 3600, 360, 0, 0, 0, 0, 720);
-- line 134 [1114] Outras Receitas: transferências de capital de pessoas = 3700 | 0 | 370 | 1110
EXECUTE PROCEDURE REVENUE(237, '8450.00.00.00', 3700, 370, 0, 0, 0, 0, 740);
-- line 134 [1116] Outras Receitas: transferências de capital de convênios = 3800 | 0 | 380 | 1140
EXECUTE PROCEDURE REVENUE(238, '8470.00.00.00', 3800, 380, 0, 0, 0, 0, 760);
-- line 134 [1121] Outras Receitas: integralização do capital social = 3900 | 0 | 390 | 1170
EXECUTE PROCEDURE REVENUE(239, '8520.00.00.00', 3900, 390, 0, 0, 0, 0, 780);
-- line 134 [1122] Outras Receitas: remuneração das disponibilidades = 4000 | 0 | 400 | 1200
EXECUTE PROCEDURE REVENUE(240, '8540.00.00.00', 4000, 400, 0, 0, 0, 0, 800);
-- line 134 [1123] Outras Receitas: receitas de capital diversas = 4100 | 0 | 410 | 1230
EXECUTE PROCEDURE REVENUE(241, '8590.00.00.00', 4100, 410, 0, 0, 0, 0, 820);

-- Deductions lower the line of the account that they deduct from.
-- line 4 [4001] Discounts on the IPTU = -24000 | 0 | -2000 | -20000
EXECUTE PROCEDURE DEDUCTION(911, '9112.02.00.00', 1, -24000, -2000, -14000, -4000, 0, 0, 0);
-- line 5 Fees paid back = 0 | 0 | -200 | -800
EXECUTE PROCEDURE DEDUCTION(912, '9121.25.00.00', 5, NULL, -200, 0, 0, 0, 0, -600);
-- line 21 Rent paid back = 0 | -400 | -100 | -400
EXECUTE PROCEDURE DEDUCTION(913, '9311.00.00.00', 12, NULL, -100, 0, 0, 0, 0, -300);
EXECUTE PROCEDURE FORECAST_CHANGE(913, 12, '2016-02-10', -400);
-- line 22 Losses on investments = 0 | -2000 | -400 | -1200
EXECUTE PROCEDURE DEDUCTION(914, '9325.01.00.00', 13, NULL, -400, 0, 0, 0, 0, -800);
EXECUTE PROCEDURE FORECAST_CHANGE(914, 13, '2016-05-10', -2000);
-- line 65 Money of an agreement given back = 0 | 0 | -1000 | -4000
EXECUTE PROCEDURE DEDUCTION(915, '9761.02.00.00', 41, NULL, -1000, 0, 0, 0, 0, -3000);
-- line 111 Money for investments given back = -3000 | 0 | -500 | -1200
EXECUTE PROCEDURE DEDUCTION(916, '9242.01.00.00', 55, -3000, -500, 0, 0, 0, 0, -700);

-- Changes of the forecast.
-- line 65 An agreement signed in January = 0 | 50000 | 0 | 0
EXECUTE PROCEDURE FORECAST_CHANGE(41, NULL, '2016-01-20', 50000);
-- line 61 More FPM, of which a fifth for FUNDEB, and more ICMS = 0 | 118000 | 0 | 0
EXECUTE PROCEDURE FORECAST_CHANGE(27, NULL, '2016-02-29', 60000);
EXECUTE PROCEDURE FORECAST_CHANGE(901, 27, '2016-02-29', -12000);
EXECUTE PROCEDURE FORECAST_CHANGE(34, NULL, '2016-08-15', 70000);
-- line 82 A loan that came smaller = 0 | -30000 | 0 | 0
EXECUTE PROCEDURE FORECAST_CHANGE(50, NULL, '2016-11-30', -30000);

-- no line: money that only passes through the town's hands
EXECUTE PROCEDURE REVENUE(951, '5218.01.00.00', NULL, 26000, 26000, 26000, 26000, 26000, 28000);
EXECUTE PROCEDURE REVENUE(952, '2590.99.00.00', NULL, 5000, 0, 0, 0, 0, 7000);
UPDATE RECDIS SET EXTRA = 'S' WHERE FICHA IN (951, 952);
